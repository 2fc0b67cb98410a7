import { observer } from 'mobx-react-lite'
import { appProvider } from '../../core/appProvider'
import { CallBar } from './CallBar'

/** Most users start without a call, and without what moves its bar. */
export const CallIndicator = observer(() =>
  appProvider.application.model.callServiceController.isBarShown ? <CallBar /> : null,
)
