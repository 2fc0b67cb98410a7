/*
 * Shows a sheet with a picture, the welcome amount, the ways to earn more and a button that leads
 * on to advertising. The amount is fixed text in the markup and does not come from the user's
 * balance, so a different bonus has to be changed here. The earning rules are drawn from the
 * shared list, with a line above each tile but the first.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { Decoration } from '../../elements/Decoration'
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
  // Names the entry that this sheet is shown in. The controller's closing takes it together with
  // the next action and returns the button's handler, so closing is called at each render, not at
  // the press.
  const entry = useModalEntry()
  // Taken out of the application and passed on as a plain function, so it has to work without its
  // object as "this".
  const { showChoosePlaceForAdvertising } = appProvider.application
  return (
    <InfoSheet ctrl={ctrl}>
      <Decoration source={ImageAssets.welcome_points} style={styles.picture} />
      <View>
        <AppText maxFontSizeMultiplier={1.2} size={40} weight="700" lineHeight={48} style={styles.amount}>
          10 000
        </AppText>
        <SheetTitle>{strings('points.welcome')}</SheetTitle>
        <SheetText size={13} style={styles.text}>
          {strings('points.redeem')}
        </SheetText>
      </View>
      <View style={styles.block}>
        <SheetText size={13} style={styles.text}>
          {strings('points.social')}
        </SheetText>
        {earningRules.map(({ icon, key }, at) => (
          <View key={key} style={[styles.tile, at > 0 && styles.divided]}>
            <Icon name={icon} size={aligned(20)} color={Theme.lightPurple} />
            <SheetText weight="700" color={Theme.mainDark} style={styles.label}>
              {strings(key)}
            </SheetText>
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

/**
 * The styles below are computed as the module loads, so this has to come first.
 */
const { aligned } = Theme

/**
 * Here the icon stands in the row beside its label, which fills the remaining width, unlike the
 * centred tiles of PointsInfoModal.
 */
const styles = StyleSheet.create({
  picture: { width: aligned(200), height: aligned(150), alignSelf: 'center' },
  amount: { textAlign: 'center' },
  text: { textAlign: 'center' },
  block: { paddingTop: Theme.space16, borderRadius: aligned(10), backgroundColor: Theme.lightGrayColor },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: aligned(59),
    gap: Theme.space20,
    paddingVertical: aligned(6),
    paddingHorizontal: Theme.space20,
  },
  divided: { borderTopWidth: aligned(1), borderTopColor: Theme.bgColor },
  label: { flex: 1 },
})
