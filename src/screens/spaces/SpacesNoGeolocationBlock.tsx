import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import type { SpacesFilteredList } from '../../models/spaces/SpacesFilteredList'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** Nobody can be near as long as it is not known where the user is. */
export const SpacesNoGeolocationBlock = ({ list }: { list: SpacesFilteredList }) => {
  const { model, loadInitialSpaces } = appProvider.application
  const refresh = async () => {
    const position = await model.geoPosition.requestGeoposition()
    if (position?.defined) await loadInitialSpaces(list)
  }
  return (
    <View style={styles.block}>
      <AppText size={16} lineHeight={22} color={Theme.textDarkBlueH900} style={styles.text}>
        {strings('common.spaces.permission_denied')}
      </AppText>
      <Button withShadow text={strings('common.refresh')} onPress={refresh} style={styles.button} />
    </View>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  block: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Theme.space24,
    paddingHorizontal: aligned(40),
    paddingBottom: aligned(60),
  },
  text: { textAlign: 'center' },
  button: { width: aligned(200) },
})
