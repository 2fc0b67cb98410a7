import { appProvider } from '../../core/appProvider'
import type { WayOut } from '../../core/operations/forms'
import { type AnyForm, wouldLose } from '../../models/kit/SentForm'
import { useBackPress, useSwipeBack } from '../Screen'

interface Options extends WayOut {
  /** The phone's back button closes this first, such as a sheet over the form. */
  closeFirst?: (() => void) | undefined
}

/**
 * The one way out of a form, for its observing screen: the phone's back button and the swipe take it, and the header's
 * button runs what this returns. It asks before something typed is lost, and never for what is on its way.
 */
export const useWayOut = (form: AnyForm, { closeFirst, ...wayOut }: Options = {}): (() => void) => {
  const leave = () => appProvider.application.leaveForm(form, wayOut)
  useBackPress(closeFirst ?? leave)
  // A swipe cannot ask.
  useSwipeBack(!closeFirst && !(wayOut.question && wouldLose(form)))
  return leave
}
