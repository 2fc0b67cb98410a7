/*
 * Explains one account type in a sheet: its name in bold, its purpose, and a closing note shared
 * by both variants. The sheet can be left by the button or by a tap on the overlay.
 */
import { SpaceType } from '../../api/ServerTypes'
import { AppText, TextPart } from '../../elements/AppText'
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
  // The name key serves twice, as the sheet's label and as the bold opening words. Whatever is not
  // SelfEmployed gets the business texts, so a further type would need its own branch.
  const [name, purpose] =
    type === SpaceType.SelfEmployed
      ? ['account.personal', 'registration.modal1']
      : ['account.business', 'registration.modal2']
  // JSX drops whitespace at line breaks, so the explicit space keeps the bold name apart from the
  // purpose.
  return (
    <InfoSheet ctrl={ctrl} label={strings(name)} closeOnOverlayTap>
      <AppText size={16} lineHeight={23} color={Theme.textDarkBlueH900}>
        <TextPart weight="600" color={Theme.mainDark}>
          {strings(name)}
        </TextPart>{' '}
        {strings(purpose)}
      </AppText>
      <AppText size={16} lineHeight={23} color={Theme.textDarkBlueH900}>
        {strings('registration.modal3')}
      </AppText>
      <ButtonOutlined text={strings('common.got_it')} onPress={() => ctrl.hide()} />
    </InfoSheet>
  )
}
