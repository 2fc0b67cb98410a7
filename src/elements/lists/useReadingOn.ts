import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { unattended } from '../../core/operations/operations'
import type { Pages } from '../../models/Pages'

/**
 * Reads a list on for whoever looks at it: each time that the result is told of its end, and for each other value of
 * `end`, unless that is false. A page that fails is asked for again by the user alone, and under another screen
 * everything waits.
 */
export const useReadingOn = (pages: Pages, end: unknown): (() => void) => {
  const isInView = useRef(false)
  const isPutOff = useRef(false)
  const readOn = useCallback(() => {
    const { canReadOn, failed } = pages.pagination
    isPutOff.current = !isInView.current
    if (isInView.current && canReadOn && !failed) unattended(pages.loadMore())
  }, [pages])
  useFocusEffect(
    useCallback(() => {
      isInView.current = true
      if (isPutOff.current) readOn()
      return () => {
        isInView.current = false
      }
    }, [readOn]),
  )
  useEffect(() => {
    if (end) readOn()
  }, [end, readOn])
  return readOn
}
