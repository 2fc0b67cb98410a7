/*
 * Draws a sheet with a space's avatar, its name and a button to join it. The controller drives the
 * sheet, and the button's handler comes from the controller too, which ties joining to closing.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Button } from '../../elements/buttons/Button'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetText } from '../../elements/infoSheet/SheetText'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import { useModalEntry } from '../../elements/modals/ModalEntryView'
import type { ModalController } from '../../models/kit/ModalController'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from '../spaces/SpaceAvatar'

interface InvitationModalProps {
  ctrl: ModalController
  /**
   * Handed in by whoever opens the sheet, not read from inviteCtrl as Invitation does.
   */
  space: Space
}

/** Asks whoever followed an invitation to join the space. */
export const InvitationModal = observer(({ ctrl, space }: InvitationModalProps) => {
  const { joinSpace } = appProvider.application
  // A hook, so it has to run on every render. The entry goes to ctrl.closing, which is itself
  // called while rendering and returns the press handler. Joining therefore stands in an arrow
  // function: called directly, it would run as soon as the sheet is drawn.
  const entry = useModalEntry()
  return (
    <InfoSheet ctrl={ctrl} card>
      <View style={styles.avatar}>
        <SpaceAvatar squared space={space} size="large" />
      </View>
      <View>
        <SheetTitle>{space.name}</SheetTitle>
        <SheetText size={16} lineHeight={22} style={styles.text}>
          {strings('space.invite.description')}
        </SheetText>
      </View>
      <Button
        icon="login"
        text={strings('common.join')}
        onPress={ctrl.closing(entry, () => joinSpace(space))}
      />
    </InfoSheet>
  )
})

const styles = StyleSheet.create({
  avatar: { alignItems: 'center' },
  text: { marginBottom: Theme.space8, textAlign: 'center' },
})
