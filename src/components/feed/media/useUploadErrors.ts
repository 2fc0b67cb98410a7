import { reaction } from 'mobx'
import { useEffect } from 'react'
import { appProvider } from '../../../core/appProvider'
import type { PostMediaList } from '../../../models/feed/PostMediaList'
import { strings } from '../../../translations'

/** Tells which files did not reach the server, as soon as one fails and again when the others have ended. */
export const useUploadErrors = (mediaList: PostMediaList, isEdited: boolean) =>
  useEffect(() => {
    if (!isEdited) return
    return reaction(
      () => mediaList.hasMediaInUpload && mediaList.hasMediaErrors,
      () => {
        if (!mediaList.hasMediaErrors) return
        const failed = mediaList.mediaIndexWithError.join(', ')
        appProvider.application.showSnackMessage(`${strings('gallery.media.server.error')} №${failed}`)
      },
    )
  }, [mediaList, isEdited])
