/*
 * Holds two sets of styles for a confirmation under the same keys, so that a dialog can take
 * either set without further checks. That is why `first` and `rows` exist even where they are
 * empty. Text sizes are passed as they are, because textLook scales them itself; aligned values
 * would be scaled twice.
 */
import { StyleSheet } from 'react-native'
import { Theme, withOpacity } from '../../utils/theme'
import { textLook } from '../textLook'

const { aligned } = Theme

/**
 * Answers gather at the end of the row and wrap when they don't fit, while maxWidth keeps a long
 * one inside the box.
 */
const android = StyleSheet.create({
  box: {
    width: '85%',
    padding: aligned(8),
    backgroundColor: Theme.bgColor,
    borderRadius: aligned(8),
    boxShadow: `0 ${aligned(8)}px ${aligned(24)}px ${withOpacity(Theme.mainDark, 0.22)}`,
  },
  message: { padding: aligned(16), paddingBottom: aligned(12), gap: aligned(10) },
  title: textLook({ size: 20, weight: '500' }),
  text: textLook({ size: 16, lineHeight: 23, color: Theme.textDarkBlueH900 }),
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
  rows: { alignItems: 'flex-end' },
  button: {
    flexShrink: 1,
    maxWidth: '100%',
    height: aligned(50),
    paddingHorizontal: aligned(12),
    justifyContent: 'center',
    borderRadius: aligned(6),
  },
  first: {},
  label: { ...textLook({ size: 14, weight: '500', color: Theme.tintColor }), textTransform: 'uppercase' },
})

/**
 * Answers fill the width: two share a row at 50% each, and a third wraps and grows to the full
 * width. The hidden overflow clips them to the rounded corners.
 */
const ios = StyleSheet.create({
  box: {
    width: '80%',
    overflow: 'hidden',
    backgroundColor: Theme.backgroundColor,
    borderRadius: aligned(18),
  },
  message: { padding: aligned(20), gap: aligned(6) },
  title: { ...textLook({ size: 18, weight: '600' }), textAlign: 'center' },
  text: {
    ...textLook({ size: 13, weight: '500', lineHeight: 18, color: Theme.textDarkBlueH900 }),
    textAlign: 'center',
  },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  rows: {},
  button: {
    flexGrow: 1,
    // Halves, unless a long answer needs a row of its own.
    minWidth: '50%',
    maxWidth: '100%',
    minHeight: aligned(50),
    paddingHorizontal: aligned(8),
    justifyContent: 'center',
    borderTopWidth: aligned(1),
    borderTopColor: Theme.bottomGradientStartColor,
  },
  first: { borderEndWidth: 1, borderEndColor: withOpacity(Theme.mainDark, 0.1) },
  label: {
    ...textLook({ size: 15, weight: '500', color: Theme.appleGuidelineTextColor }),
    textAlign: 'center',
  },
})

/** A confirmation looks as the phone's own dialogs do. */
export const confirmationLooks = { android, ios }
