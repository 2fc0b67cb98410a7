import { makeAutoObservable, observableRef } from 'mobx'
import { strings } from '../../translations'
import { dateToString, isDateInRange } from '../../utils/dates'

/** A period of one or two chosen days and what lies between them; without a day it is all time. */
export class Calendar {
  /** The beginnings of the days, the earlier first. */
  chosenDates: readonly number[] = []

  constructor() {
    makeAutoObservable(this, { chosenDates: observableRef }, { autoBind: true })
  }

  get isChosenDatesEmpty(): boolean {
    return this.chosenDates.length === 0
  }

  get chosenDatesFormatString(): string {
    return this.chosenDates.map(dateToString).join(' - ') || strings('transaction.last')
  }

  includes(date: number): boolean {
    const [first, last = first] = this.chosenDates
    return first === undefined || last === undefined || isDateInRange(date, first, last)
  }

  /** The second day ends a period, and a third one begins the next. */
  setChosenDates(day: number): void {
    const [first, last] = this.chosenDates
    const isSecond = first !== undefined && last === undefined && first !== day
    this.chosenDates = isSecond ? [first, day].sort((one, other) => one - other) : [day]
  }

  clear(): void {
    this.chosenDates = []
  }
}
