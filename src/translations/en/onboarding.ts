/*
 * Holds the English texts of the slider, the tours and the update prompts. They are merged last
 * into the English map, so a key repeated from another table would take its value from here.
 */
import type { Texts } from '../Texts'

/**
 * The slider looks up 'slider.slide1' to 'slider.slide5' by these exact names, and `\n` sets the
 * opening sentence of a slide on its own line. The type accepts any string as a key, so the
 * compiler does not notice a misspelt one. Figures such as 20 minutes and 10 km are plain words
 * here: changing them changes no behaviour, so they have to be kept in step with it by hand.
 */
export const onboarding: Texts = {
  'slider.slide1': 'See what is around you.\nPeople, places and communities on one map.',
  'slider.slide2': 'Keep up with what you like.\nNews from near and far in one feed.',
  'slider.slide3': 'Talk to everybody.\nChats and calls with people and communities.',
  'slider.slide4': 'Share your day.\nPosts and stories for those around you.',
  'slider.slide5': 'Be found.\nPut yourself or your business on the Borvanite map.',
  'tutorial.chats': 'Here are your chats with people and communities',
  'tutorial.chats.requests':
    'Here you answer those who want to join your communities, and find your chats with administrators',
  'tutorial.location': 'Find people, places and offers near you',
  'tutorial.location.brand': 'Show only the places of your favourite brands',
  'tutorial.location.filters': 'Choose what to see: people, businesses or your favourite topics',
  'tutorial.location.map': 'Switch between the list and the map',
  'tutorial.location.public': 'Show yourself on the map, for good or for 20 minutes',
  'tutorial.news': 'Here is everything new from people and communities',
  'tutorial.news.discover': 'Posts by people and communities that you don’t know yet',
  'tutorial.news.discover.nearby': 'What people share within 10 km of you',
  'tutorial.news.discover.stories': 'The best posts of the day',
  'tutorial.news.feed': 'Posts by those you subscribe to',
  'tutorial.profile': 'Your Borvanite profile: what others see, and all your settings',
  'tutorial.profile.settings': 'Settings, ads, invitations and support',
  'tutorial.space': 'Here you manage your communities',
  'tutorial.space.add': 'Create a community for your business or your hobby',
  'update.recommend.description':
    'A new version is ready. It is faster and better, and updating takes a minute.',
  'update.recommend.title': 'Time for an update',
  'update.required.description': 'This version no longer works. Please update to go on.',
  'update.required.title': 'Please update the app',
}
