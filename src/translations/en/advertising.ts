/*
 * Holds the English texts about ads and points, which `joinTexts` merges with the other tables
 * into one map. A key that a later table repeats would replace the one here.
 */
import type { Texts } from '../Texts'

/**
 * 'point.like' and 'points.like' differ by one letter: the first is the point for a like, the
 * second the five for a repost. In English the plural forms `many` and `other` read the same.
 */
export const advertising: Texts = {
  'advertising.add.from': 'Create ad from',
  'advertising.coverage.description': 'This projected coverage includes',
  'advertising.empty': 'You have no ads yet',
  'advertising.gallery.modal': 'You can add one photo or video',
  'advertising.left': 'Will end in',
  'advertising.point.many': 'points',
  'advertising.point.one': 'point',
  'advertising.point.other': 'points',
  'advertising.statistics1': 'доход от пользователя',
  'advertising.statistics2': 'доля платящих пользователей',
  'advertising.statistics3': 'доход от платной подписки',
  'advertising.status.active': 'Launched',
  'point.like': '+1 point for a like',
  'points.borvanite': 'Borvanite Points',
  'points.info': 'Points are what you pay for ads with.',
  'points.like': '+5 points for a repost',
  'points.redeem': 'Spend them on your first ad',
  'points.social': 'You earn them by being active:',
  'points.welcome': 'Welcome points for you',
}
