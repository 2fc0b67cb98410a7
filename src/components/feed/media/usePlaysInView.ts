import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import type { NewsList } from '../../../models/feed/NewsList'

/** The videos of a list play only while its screen is on top. */
export const usePlaysInView = (list: NewsList): void =>
  useFocusEffect(useCallback(() => list.onFocus(), [list]))
