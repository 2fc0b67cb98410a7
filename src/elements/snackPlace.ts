import { useFocusEffect } from '@react-navigation/native'
import { type IObservableValue, observable, runInAction } from 'mobx'
import { useCallback, useEffect, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { appProvider } from '../core/appProvider'
import { Theme } from '../utils/theme'

/** In points above the bottom of the screen. */
const USUAL = 70
/** Over a taller sheet the message lies above the button at its end. */
const TALLEST_SHEET = Theme.windowHeight / 2

/** A box, so that a view that has been measured need not be drawn again. */
type Height = IObservableValue<number>

/** The heights of what has to stay in sight at the bottom of the screen on top. */
const floors = observable.array<Height>([], { deep: false })
/** The heights of the open sheets that leave room above them. */
const sheets = observable.array<Height>([], { deep: false })
/** The same of what lies over all of them. */
const covers = observable.array<Height>([], { deep: false })

const add = (heights: typeof floors, height: Height) => {
  runInAction(() => heights.push(height))
  return () => runInAction(() => void heights.remove(height))
}

/** Keeps the snack bar above a bar or button at the bottom of a screen, as long as that screen is on top. */
export const useSnackAbove = (height: number): void =>
  useFocusEffect(useCallback(() => add(floors, observable.box(height)), [height]))

/** The same for what covers all screens, and the sheets and dialogs over them. */
export const useSnackAboveCover = (height: number): void =>
  useEffect(() => add(covers, observable.box(height)), [height])

const useMeasured = (tallest = Number.POSITIVE_INFINITY) => {
  const [box] = useState(() => observable.box(0))
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout
    runInAction(() => box.set(height < tallest ? height : 0))
  }
  return [box, onLayout] as const
}

/** The same for a view that is as tall as its texts need. Give it the result as `onLayout`. */
export const useSnackAboveFoot = () => {
  const [height, onLayout] = useMeasured()
  useFocusEffect(useCallback(() => add(floors, height), [height]))
  return onLayout
}

/** The same for a sheet. */
export const useSnackAboveSheet = () => {
  const [height, onLayout] = useMeasured(TALLEST_SHEET)
  useEffect(() => add(sheets, height), [height])
  return onLayout
}

const messageHeight = observable.box(0)

export const measureSnack = ({ nativeEvent }: LayoutChangeEvent): void =>
  runInAction(() => messageHeight.set(nativeEvent.layout.height))

/** What a dialog leaves free below it. */
export const snackRoom = (): number =>
  appProvider.application.model.snacksCtrl.visible ? messageHeight.get() + 2 * Theme.space8 : 0

/** A dialog stands in the middle, and leaves room below it. */
export const snackPlace = (modal?: 'dialog' | 'bottom'): number => {
  if (modal === 'dialog' && !covers.length) return Theme.space8
  const kept = covers.length ? covers : modal ? sheets : floors
  return Math.max(USUAL, ...kept.map(height => height.get() + Theme.space8))
}
