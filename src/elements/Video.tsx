import { observer } from 'mobx-react-lite'
import { appProvider } from '../core/appProvider'
import { Video as Player } from '../platform/video'
import type { VideoProps } from '../platform/video/types'

/** A video alone, whole within its box. It stands still while somebody calls, and goes on when nobody answers. */
export const Video = observer((props: VideoProps) => {
  const { isPresentIncomingCallModal } = appProvider.application.model.callServiceController
  return <Player {...props} playing={props.playing && !isPresentIncomingCallModal} />
})
