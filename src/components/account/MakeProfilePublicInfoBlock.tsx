/*
 * Fills a sheet that invites the user to appear on the map: a picture, a title, the reasons, and
 * two ways to agree. The buttons differ in the application handler they lead to, one for always
 * and one for a limited time. Both handlers go through `ctrl.closing` together with this sheet's
 * modal entry.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { CheckRow } from '../../elements/infoSheet/CheckRow'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetAction } from '../../elements/infoSheet/SheetAction'
import { SheetText } from '../../elements/infoSheet/SheetText'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import { useModalEntry } from '../../elements/modals/ModalEntryView'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { MakeProfilePublicCover } from './MakeProfilePublicCover'

/** Both buttons stay in sight. */
const LARGEST_TEXT = 1.2

/**
 * The common start of this sheet's text keys; `.title`, `.description` and the rows are added to
 * it.
 */
const texts = 'common.modals.make_profile_public'

/** What it brings to be on the map, and the way there. */
export const MakeProfilePublicInfoBlock = ({ ctrl }: { ctrl: ModalController }) => {
  // A hook can't be called from a press, so the entry is fetched while rendering and built into
  // both handlers.
  const entry = useModalEntry()
  // Both are passed on as bare functions, so they must work without the application as their
  // `this`.
  const { onMakeProfilePublicAlways, onMakeProfilePublicTemporary } = appProvider.application
  return (
    <InfoSheet ctrl={ctrl} narrow>
      <MakeProfilePublicCover />
      <SheetTitle>{strings(`${texts}.title`)}</SheetTitle>
      <SheetText maxFontSizeMultiplier={LARGEST_TEXT} style={styles.text}>
        {strings(`${texts}.description`)}
      </SheetText>
      <CheckRow maxFontSizeMultiplier={LARGEST_TEXT} text={strings(`${texts}.rows.1`)} />
      <CheckRow maxFontSizeMultiplier={LARGEST_TEXT} text={strings(`${texts}.rows.2`)} />
      <View style={styles.buttons}>
        <SheetAction
          text={strings('profile.public.activate')}
          style={styles.button}
          onPress={ctrl.closing(entry, onMakeProfilePublicAlways)}
        />
        <ButtonOutlined
          warning
          text={strings('profile.public.activate.20')}
          style={styles.button}
          onPress={ctrl.closing(entry, onMakeProfilePublicTemporary)}
        />
      </View>
    </InfoSheet>
  )
}

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  buttons: { gap: Theme.space16 },
  button: { height: Theme.buttonMediumHeight },
})
