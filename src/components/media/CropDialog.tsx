import { observer } from 'mobx-react-lite'
import { appProvider } from '../../core/appProvider'
import { CropStage } from './CropStage'

/** Lies over everything on its screen while the user crops a picture. */
export const CropDialog = observer(() => {
  const { shown } = appProvider.application.model.pictureCropper
  return shown ? <CropStage key={shown.picture.url} {...shown} /> : null
})
