/*
 * Explains one kind of account in a bottom sheet as high as its content: the kind's name and
 * purpose, then a paragraph that both kinds share. The type only selects the texts, and the layout
 * is the same for either. The cross and the button at the bottom both hide the sheet through its
 * controller.
 */
import { StyleSheet, Text, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { ButtonOutlined } from '../buttons/ButtonOutlined'
import { Icon } from '../Icon'
import { iconLabel } from '../iconLabel'
import { hitSlopAround, Touchable } from '../Touchable'
import { BottomSheetModal } from './BottomSheetModal'

const { aligned } = Theme

interface AccountTypeInfoModalProps {
  modalController: ModalController
  type: SpaceType
}

/** What one kind of account is for. */
export const AccountTypeInfoModal = ({ modalController, type }: AccountTypeInfoModalProps) => {
  const close = () => modalController.hide()
  // Yields two translation keys that belong together. Every type but SelfEmployed gets the
  // business texts, so a kind added to SpaceType would also land there until it has a case of its
  // own.
  const [name, purpose] =
    type === SpaceType.SelfEmployed
      ? ['account.personal', 'registration.modal1']
      : ['account.business', 'registration.modal2']
  // Trimming drops stray spaces around the translations, so the one space written between name and
  // purpose is all that parts them. The name is nested in the same text to let both wrap as one
  // paragraph. System font scaling is capped at 1.5, so a size of 16 grows to 24 at most.
  return (
    <BottomSheetModal
      adjustToContentHeight
      closeOnOverlayTap
      modalController={modalController}
      renderer={() => (
        <View style={styles.sheet}>
          <Touchable
            aria-label={iconLabel('close')}
            hitSlop={hitSlopAround(aligned(16))}
            style={styles.close}
            onPress={close}
          >
            <Icon name="close" size={aligned(16)} color={Theme.grayIconColor} />
          </Touchable>
          <Text maxFontSizeMultiplier={1.5} style={styles.text}>
            <Text style={styles.name}>{strings(name).trim()}</Text> {strings(purpose).trim()}
          </Text>
          <Text maxFontSizeMultiplier={1.5} style={styles.text}>
            {strings('registration.modal3').trim()}
          </Text>
          <ButtonOutlined text={strings('common.got_it')} onPress={close} />
        </View>
      )}
    />
  )
}

const styles = StyleSheet.create({
  sheet: { padding: Theme.space16, paddingBottom: Theme.space30, gap: Theme.space20 },
  close: { alignSelf: 'flex-end' },
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    lineHeight: Theme.pt * 23,
    color: Theme.textDarkBlueH900,
  },
  name: { fontWeight: '600', color: Theme.mainDark },
})
