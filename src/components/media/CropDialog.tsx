import { observer } from 'mobx-react-lite'
import { appProvider } from '../../core/appProvider'
import { CropStage } from './CropStage'

/** Lies over everything while the user crops a picture. */
export const CropDialog = observer(() => {
  const { current, isCovered } = appProvider.application.model.pictureCropper
  return current && !isCovered ? <CropStage key={current.picture.url} {...current} /> : null
})
