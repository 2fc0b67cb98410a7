import { useFocusEffect } from '@react-navigation/native'
import { reaction } from 'mobx'
import { useCallback } from 'react'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'

/** Reads what is shown of a space whenever the user comes to it, and when others may have changed it meanwhile. */
export const useKeptCurrent = <Shown>(shown: Shown, read: (shown: Shown) => Promise<void>): void =>
  useFocusEffect(
    useCallback(
      () =>
        reaction(
          () => appProvider.application.model.spacePages.round,
          () => unattended(read(shown)),
          { fireImmediately: true },
        ),
      [shown, read],
    ),
  )
