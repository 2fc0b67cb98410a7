import { useFocusEffect } from '@react-navigation/native'
import { reaction } from 'mobx'
import { useCallback } from 'react'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { SpacePage } from '../../models/spacePage/SpacePage'

/** Whoever sees an outdated page sees it read anew. */
export const useKeptCurrent = (page: SpacePage): void =>
  useFocusEffect(
    useCallback(
      () =>
        reaction(
          () => page.isOutdated,
          isOutdated => isOutdated && unattended(appProvider.application.loadSpacePage(page)),
          { fireImmediately: true },
        ),
      [page],
    ),
  )
