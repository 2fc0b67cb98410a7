/** A sheet that a screen keeps ready, for stores and operations to open and close. */
export interface SheetReference {
  current: { present(): void; dismiss(): void } | null
}
