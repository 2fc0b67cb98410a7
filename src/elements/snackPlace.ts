import { useFocusEffect } from '@react-navigation/native'
import { observable, runInAction } from 'mobx'
import { useCallback, useEffect, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { appProvider } from '../core/appProvider'
import { Theme } from '../utils/theme'

/** In points above the bottom of the screen. */
const USUAL = 70
/** Over a taller sheet the message lies above the button at its end. */
const TALLEST_SHEET = Theme.windowHeight / 2

/** The heights of what has to stay in sight at the bottom of the screen on top. */
const floors = observable.array<number>()
/** The heights of the open sheets that leave room above them. */
const sheets = observable.array<number>()
/** The same of what lies over all of them. */
const covers = observable.array<number>()

const add = (heights: typeof floors, height: number) => {
  runInAction(() => heights.push(height))
  return () => runInAction(() => void heights.remove(height))
}

/** Keeps the snack bar above a bar or button at the bottom of a screen, as long as that screen is on top. */
export const useSnackAbove = (height: number): void =>
  useFocusEffect(useCallback(() => add(floors, height), [height]))

/** The same for what covers all screens, and the sheets and dialogs over them. */
export const useSnackAboveCover = (height: number): void => useEffect(() => add(covers, height), [height])

/** The same for a view that is as tall as its texts need. Give it the result as `onLayout`. */
export const useSnackAboveFoot = () => {
  const [height, setHeight] = useState(0)
  useSnackAbove(height)
  return ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height)
}

/** The same for a sheet. */
export const useSnackAboveSheet = () => {
  const [height, setHeight] = useState(0)
  useEffect(() => (height < TALLEST_SHEET ? add(sheets, height) : undefined), [height])
  return ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height)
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
  return Math.max(USUAL, ...kept.map(height => height + Theme.space8))
}
