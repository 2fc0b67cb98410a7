import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import type { SheetReference } from '../../models/spaces/SheetReference'

/**
 * Keeps a sheet about `subject` ready for whoever holds the reference. Several screens may share that and lie upon each
 * other: the one on top owns the sheet, and when it closes, the next has its own back.
 */
export const useReadySheet = <Subject>(
  reference: SheetReference,
  create: (subject: Subject) => NonNullable<SheetReference['current']>,
  subject: Subject,
): void =>
  useFocusEffect(
    useCallback(() => {
      const sheet = create(subject)
      reference.current = sheet
      return () => {
        if (reference.current === sheet) reference.current = null
      }
    }, [reference, create, subject]),
  )
