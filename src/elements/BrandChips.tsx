import { StyleSheet } from 'react-native'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'

const { aligned } = Theme

/** The brand of a space, where only its name has room. One that is not ready to be shown has none. */
export const BrandChips = ({ brandName }: { brandName: string }) =>
  brandName !== '' && (
    <AppText size={12} color={Theme.textDarkBlueH900} style={styles.chip}>
      {brandName}
    </AppText>
  )

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    paddingHorizontal: Theme.space8,
    paddingVertical: aligned(3),
    borderRadius: Theme.space10,
    overflow: 'hidden',
    backgroundColor: Theme.bg2GrayColor,
  },
})
