import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { useWayOut } from '../../elements/forms/useWayOut'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import type { RequestForm } from '../../models/chats/RequestForm'
import { Theme } from '../../utils/theme'

interface Props {
  form: RequestForm
  /** Runs when the screen has closed. A sheet that opened earlier would close with it. */
  onBack?: () => void
  isAdministrationRequest?: boolean
}

/** Nobody loses what is written by a slip: closing the form asks first. */
export const SpaceOrBrandJoinRequestHeader = observer((props: Props) => {
  const { form, onBack, isAdministrationRequest } = props
  const close = useWayOut(form, {
    question: isAdministrationRequest ? 'offer.reset' : 'space.request.reset',
    leave: () => {
      appProvider.application.navigateBack()
      onBack?.()
    },
  })
  return (
    <ScreenHeader
      left={{ icon: 'close', onPress: close, style: styles.close }}
      title={form.title}
      titleAppearance="dualLine"
    />
  )
})

const styles = StyleSheet.create({ close: { fontSize: Theme.fontSize16, color: Theme.grayIconColor } })
