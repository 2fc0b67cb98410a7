import type { Texts } from '../Texts'

export const onboarding: Texts = {
  'permissions.media.add_more': 'Allow more photos',
  'update.recommend.description':
    'A new version is ready. It is faster and better, and updating takes a minute.',
  'update.recommend.title': 'Time for an update',
  'update.required.description': 'This version no longer works. Please update to go on.',
  'update.required.title': 'Please update the app',
  'website.copied': 'Website copied',
  'website.copy': 'Copy website',
}
