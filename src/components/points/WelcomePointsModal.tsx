import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Button } from '../../elements/buttons/Button'
import { Icon } from '../../elements/Icon'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetText } from '../../elements/infoSheet/SheetText'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import { useModalEntry } from '../../elements/modals/ModalEntryView'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { earningRules } from './earningRules'

/** Greets the user with the first points. */
export const WelcomePointsModal = ({ ctrl }: { ctrl: ModalController }) => {
  const entry = useModalEntry()
  const { showChoosePlaceForAdvertising } = appProvider.application
  return (
    <InfoSheet ctrl={ctrl}>
      <Image source={ImageAssets.welcome_points} style={styles.picture} />
      <View>
        <Text maxFontSizeMultiplier={1.2} style={styles.amount}>
          10 000
        </Text>
        <SheetTitle>{strings('points.welcome')}</SheetTitle>
        <SheetText style={styles.text}>{strings('points.redeem')}</SheetText>
      </View>
      <View style={styles.block}>
        <SheetText style={styles.text}>{strings('points.social')}</SheetText>
        {earningRules.map(({ icon, key }, at) => (
          <View key={key} style={[styles.tile, at > 0 && styles.divided]}>
            <Icon name={icon} size={aligned(20)} color={Theme.lightPurple} />
            <SheetText style={styles.label}>{strings(key)}</SheetText>
          </View>
        ))}
      </View>
      <Button
        text={strings('common.advertising.add')}
        onPress={ctrl.closing(entry, showChoosePlaceForAdvertising)}
      />
    </InfoSheet>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  picture: { width: aligned(200), height: aligned(150), alignSelf: 'center' },
  amount: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.pt * 40,
    lineHeight: Theme.pt * 48,
    fontWeight: '700',
    textAlign: 'center',
    color: Theme.mainDark,
  },
  text: { fontSize: Theme.fontSize13, textAlign: 'center' },
  block: { paddingTop: Theme.space16, borderRadius: aligned(10), backgroundColor: Theme.lightGrayColor },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: aligned(59),
    gap: Theme.space20,
    paddingHorizontal: Theme.space20,
  },
  divided: { borderTopWidth: aligned(1), borderTopColor: Theme.bgColor },
  label: { flex: 1, fontWeight: '700', color: Theme.mainDark },
})
