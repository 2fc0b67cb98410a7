import { StyleSheet } from 'react-native'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** What the filled and the outlined button across a screen have in common. */
export const wideButton = StyleSheet.create({
  shape: {
    width: '100%',
    height: aligned(50),
    borderRadius: aligned(15),
    paddingHorizontal: Theme.space8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { textAlign: 'center', marginVertical: aligned(4) },
})
