/*
 * Shows the space's cover, if there is one, above a button for choosing a picture. The field is
 * the only state: its value decides on both the picture and the button's text, and the media
 * selector gets its setter, so a new value redraws the block.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** The picture at the top of the space's page. */
export const SpaceCoverAvatar = observer(({ field }: { field: ProxyField }) => {
  // setValue is handed over detached from the field, so it has to work without being called as a
  // method.
  const choose = () => appProvider.application.showMediaSelector(field.setValue, { needCrop: true })
  return (
    <View style={styles.block}>
      {field.value ? <FastImageWithIndicator source={{ uri: field.value }} style={styles.picture} /> : null}
      <ButtonOutlined
        text={strings(field.value ? 'cover.сhange' : 'cover.add')}
        onPress={choose}
        style={styles.button}
      />
    </View>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  block: { gap: Theme.space14 },
  picture: { width: '100%', height: aligned(345), borderRadius: aligned(15) },
  button: { height: aligned(36), borderRadius: aligned(10) },
})
