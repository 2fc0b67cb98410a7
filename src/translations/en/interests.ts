/*
 * Holds the English text for the limit of ten interests.
 */
import type { Texts } from '../Texts'

export const interests: Texts = {
  'interests.choose.10': 'You can choose not more than 10 interests',
}
