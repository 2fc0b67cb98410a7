import { useFocusEffect } from '@react-navigation/native'
import { observable, runInAction } from 'mobx'
import { useCallback, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { Theme } from '../utils/theme'

/** In points above the bottom of the screen. */
export const USUAL_SNACK_PLACE = 70

/** The heights of what has to stay in sight at the bottom of the screen on top. */
const floors = observable.array<number>()

/** Keeps the snack bar above a bar or button at the bottom of a screen, as long as that screen is on top. */
export const useSnackAbove = (height: number): void =>
  useFocusEffect(
    useCallback(() => {
      runInAction(() => floors.push(height))
      return () => runInAction(() => void floors.remove(height))
    }, [height]),
  )

/** The same for a view that is as tall as its texts need. Give it the result as `onLayout`. */
export const useSnackAboveFoot = () => {
  const [height, setHeight] = useState(0)
  useSnackAbove(height)
  return ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height)
}

export const snackPlace = (): number =>
  Math.max(USUAL_SNACK_PLACE, ...floors.map(height => height + Theme.space8))
