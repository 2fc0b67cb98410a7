import { useRef } from 'react'
import { RefreshControl, type RefreshControlProps } from 'react-native'
import { createPressGate } from '../../utils/pressGate'
import { Theme } from '../../utils/theme'

export interface PullToRefreshProps extends Omit<RefreshControlProps, 'onRefresh'> {
  /** When it returns a promise, nothing is refreshed a second time until that settles. */
  onRefresh: () => unknown
}

/** The `refreshControl` of a scroll view. */
export const PullToRefresh = ({ onRefresh, ...rest }: PullToRefreshProps) => {
  const refresh = useRef(createPressGate(Number.POSITIVE_INFINITY)).current
  return (
    <RefreshControl
      tintColor={Theme.tintColor}
      colors={[Theme.tintColor]}
      {...rest}
      onRefresh={() => refresh(onRefresh)}
    />
  )
}
