import { useRef } from 'react'
import { Theme } from '../utils/theme'
import type { SliderProps } from './sliderTypes'

/** The browser's own control takes keys and the writing direction, which the phones' one does not here. */
export const Slider = ({ value, onChange, minimum, maximum, step, label, valueText }: SliderProps) => {
  const before = useRef(value)
  return (
    <input
      type="range"
      value={value}
      onChange={({ currentTarget }) => onChange(currentTarget.valueAsNumber)}
      onPointerDown={() => {
        before.current = value
      }}
      // The finger has only begun here to scroll the page.
      onPointerCancel={() => onChange(before.current)}
      min={minimum}
      max={maximum}
      step={step}
      aria-label={label}
      aria-valuetext={valueText}
      style={look}
    />
  )
}

const look = {
  width: '100%',
  height: Theme.aligned(44),
  margin: 0,
  accentColor: Theme.tintColor,
  cursor: 'pointer',
} as const
