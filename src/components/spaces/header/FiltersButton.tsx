import type { Ref } from 'react'
import type { HostInstance } from 'react-native'
import { GlyphPill } from './GlyphPill'

interface FiltersButtonProps {
  hasActiveFilter: boolean
  onPress: () => unknown
  /** For a tour that points at the button. */
  buttonRef?: Ref<HostInstance>
}

/** Opens the filters of a list, and tells whether they leave something out. */
export const FiltersButton = ({ hasActiveFilter, buttonRef, ...rest }: FiltersButtonProps) => (
  <GlyphPill ref={buttonRef} icon="filter" active={hasActiveFilter} {...rest} />
)
