/*
 * Supplies the onboarding texts of the Chinese interface, all of them in English for now. The
 * slides are worded here, while hints and update prompts are copied from the English table as the
 * module loads, so an edit there shows here too.
 */
import type { Texts } from '../Texts'
import { inEnglish } from './inEnglish'

/**
 * A key that English lacks would become its own text.
 */
export const onboarding: Texts = {
  'slider.slide1': 'People, places and communities on one map',
  'slider.slide2': 'News from near and far in one feed',
  'slider.slide3': 'Chats and calls with people and communities',
  'slider.slide4': 'Posts and stories for those around you',
  'slider.slide5': 'Put yourself or your business\non the map',
  ...inEnglish([
    'tutorial.chats',
    'tutorial.chats.requests',
    'tutorial.location',
    'tutorial.location.brand',
    'tutorial.location.filters',
    'tutorial.location.map',
    'tutorial.location.public',
    'tutorial.news',
    'tutorial.news.discover',
    'tutorial.news.discover.nearby',
    'tutorial.news.discover.stories',
    'tutorial.news.feed',
    'tutorial.profile',
    'tutorial.profile.settings',
    'tutorial.space',
    'tutorial.space.add',
    'update.recommend.description',
    'update.recommend.title',
    'update.required.description',
    'update.required.title',
  ]),
}
