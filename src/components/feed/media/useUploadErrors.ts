import { reaction } from 'mobx'
import { useEffect } from 'react'
import { appProvider } from '../../../core/appProvider'
import type { PostMediaList } from '../../../models/feed/PostMediaList'

/** Tells which files did not reach the server, as soon as one fails and again when the others have ended. */
export const useUploadErrors = (mediaList: PostMediaList, isEdited: boolean) =>
  useEffect(() => {
    if (!isEdited) return
    return reaction(
      () => mediaList.hasMediaInUpload && mediaList.hasMediaErrors,
      () => {
        const { failure } = mediaList
        if (failure) appProvider.application.showSnackMessage(failure)
      },
    )
  }, [mediaList, isEdited])
