import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { useBackPress, useSwipeBack } from '../../elements/Screen'
import type { RequestForm } from '../../models/chats/RequestForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  form: RequestForm
  /** Runs before the screen closes. */
  onBeforeBack?: () => void
  isAdministrationRequest?: boolean
}

/** Nobody loses what is written by a slip: closing the form asks first. */
export const SpaceOrBrandJoinRequestHeader = observer((props: Props) => {
  const { form, onBeforeBack, isAdministrationRequest } = props
  const { navigateBack, showConfirmModal } = appProvider.application
  const leave = () => {
    onBeforeBack?.()
    navigateBack()
  }
  const close = () => {
    if (!form.hasChanges) return leave()
    showConfirmModal({
      title: strings(isAdministrationRequest ? 'offer.reset' : 'space.request.reset'),
      text: strings(isAdministrationRequest ? 'form.reset.description' : 'space.request.reset.description'),
      confirmText: strings('common.reset'),
      onConfirm: leave,
    })
  }
  useBackPress(close)
  useSwipeBack(!form.hasChanges)
  return (
    <ScreenHeader
      left={{ icon: 'close', onPress: close, style: styles.close }}
      title={form.title}
      titleAppearance="dualLine"
    />
  )
})

const styles = StyleSheet.create({ close: { fontSize: Theme.fontSize16, color: Theme.grayIconColor } })
