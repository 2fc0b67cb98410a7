export interface SliderProps {
  value: number
  /** With each step while it is dragged. */
  onChange: (value: number) => void
  minimum: number
  maximum: number
  step: number
  /** What a screen reader says: what it sets, and the value in words. */
  label: string
  valueText: string
}
