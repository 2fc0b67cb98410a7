import { useEffect } from 'react'
import { Text } from 'react-native'
import type { Application } from '../../core/Application'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { Screen } from '../Screen'
import { ConfirmationModal } from './ConfirmationModal'

/** A page with something open above it. */
const Opening = ({ open }: { open: (application: Application) => void }) => {
  useEffect(() => open(appProvider.application), [open])
  return (
    <Screen safearea>
      <Text style={{ padding: Theme.space16, fontSize: Theme.fontSize16, lineHeight: Theme.fontSize24 }}>
        {`${strings('login.agreement.description')}\n\n`.repeat(4)}
      </Text>
    </Screen>
  )
}

const nothing = () => {}

const menu = (): ModalMenuItem[] => [
  { title: strings('common.edit'), onPress: nothing },
  { title: strings('common.share'), onPress: nothing, badge: 3 },
  { title: strings('common.delete'), onPress: nothing, warning: true },
]

const question = () => ({
  title: strings('login.agreement'),
  text: strings('login.agreement.description'),
  confirmText: strings('common.accept'),
  onConfirm: nothing,
})

const agreement = () => ({
  ...question(),
  buttonsInVerticalRows: true,
  buttons: [
    { text: strings('common.terms'), action: nothing },
    { text: strings('common.privacy'), action: nothing },
  ],
})

const iosDialog =
  (config: ReturnType<typeof agreement> | ReturnType<typeof question>) => (app: Application) =>
    app.modal.show(
      () => (
        <ConfirmationModal
          look="ios"
          {...config}
          buttons={[
            { text: strings('common.cancel'), action: nothing },
            ...('buttons' in config ? config.buttons : []),
            { text: config.confirmText, action: nothing },
          ]}
        />
      ),
      { type: 'dialog' },
    )

export const samples: Samples = {
  'Modal question': { full: () => <Opening open={app => app.showConfirmModal(question())} /> },
  'Modal notice': {
    full: () => <Opening open={app => app.showConfirmModal({ ...question(), confirmOnly: true })} />,
  },
  'Modal agreement': { full: () => <Opening open={app => app.showConfirmModal(agreement())} /> },
  'Modal question of iOS': { full: () => <Opening open={app => iosDialog(question())(app)} /> },
  'Modal agreement of iOS': { full: () => <Opening open={app => iosDialog(agreement())(app)} /> },
  'Modal menu': { full: () => <Opening open={app => app.showMenuModal(menu())} /> },
  'Modal menu of iOS': { full: () => <Opening open={app => app.showBottomSheetMenu(menu())} /> },
}
