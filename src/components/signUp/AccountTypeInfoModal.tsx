import { StyleSheet, Text } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface AccountTypeInfoModalProps {
  ctrl: ModalController
  type: SpaceType
}

/** What one kind of account is for. */
export const AccountTypeInfoModal = ({ ctrl, type }: AccountTypeInfoModalProps) => {
  const [name, purpose] =
    type === SpaceType.SelfEmployed
      ? ['account.personal', 'registration.modal1']
      : ['account.business', 'registration.modal2']
  return (
    <InfoSheet ctrl={ctrl} closeOnOverlayTap>
      <Text maxFontSizeMultiplier={1.5} style={styles.text}>
        <Text style={styles.name}>{strings(name)}</Text> {strings(purpose)}
      </Text>
      <Text maxFontSizeMultiplier={1.5} style={styles.text}>
        {strings('registration.modal3')}
      </Text>
      <ButtonOutlined text={strings('common.got_it')} onPress={() => ctrl.hide()} />
    </InfoSheet>
  )
}

const styles = StyleSheet.create({
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    lineHeight: Theme.pt * 23,
    color: Theme.textDarkBlueH900,
  },
  name: { fontWeight: '600', color: Theme.mainDark },
})
