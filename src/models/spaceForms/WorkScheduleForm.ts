import { makeAutoObservable } from 'mobx'
import type { HostInstance } from 'react-native'
import { TabWorkscheduleData } from '../../api/records/spaces'
import { strings } from '../../translations'
import { WorkscheduleDays } from '../enumerations'
import { ProxyField } from '../kit/ProxyField'

type Day = (typeof WorkscheduleDays)[number]
type Hours = { from: string; to: string }
export type Week = Record<Day, Hours>

/** Digits as a time of day. Those that can only be an hour or only tens of minutes get their zero. */
export const maskTime = (text: string): string => {
  const digits = text.replace(/\D/g, '')
  const [hours = '', minutes = ''] = [digits.slice(0, 2), digits.slice(2, 4)]
  const fullHours = /^[3-9]$/.test(hours) ? `0${hours}` : Number(hours) >= 23 ? '23' : hours
  return minutes ? `${fullHours}:${/^[6-9]$/.test(minutes) ? `0${minutes}` : minutes}` : fullHours
}

/** Whoever leaves an input after "9" means the full hour. */
const completeTime = (text: string): string => {
  const [hours, minutes = ''] = text.split(':')
  return hours ? `${hours.padStart(2, '0')}:${minutes.padEnd(2, '0')}` : ''
}

const isTime = (text: string): boolean => /^([01]\d|2[0-3]):[0-5]\d$/.test(text)

const isOpen = ({ from, to }: Hours): boolean => isTime(from) && isTime(to)

/** Whether anybody could read from it when to come. */
export const hasHours = (week: Week): boolean => Object.values(week).some(isOpen)

/** As a space's tab keeps it, whatever that lacks. */
export const weekOf = (stored: unknown): Week => {
  const week = TabWorkscheduleData(stored) ?? {}
  const days = WorkscheduleDays.map(day => [day, { from: '', to: '', ...week[day] }])
  return Object.fromEntries(days)
}

/** The opening hours of one day. */
export class WorkScheduleItem {
  from = ''
  to = ''
  readonly fromField = this.fieldOf('from', 'to')
  readonly toField = this.fieldOf('to', 'from')

  constructor() {
    makeAutoObservable(this, { fromField: false, toField: false }, { autoBind: true })
  }

  /** One time asks for the other. Its input shows that by its colour alone. */
  private fieldOf(name: 'from' | 'to', other: 'from' | 'to') {
    return new ProxyField({
      getter: () => this[name],
      setter: text => {
        this[name] = maskTime(text)
      },
      validator: text => (text.length > 1 && !this[other] ? 'error' : undefined),
    })
  }

  /** An input that is still in use may have its first digit before the one that was left is done. */
  complete(): void {
    if (!this.fromField.focused) this.from = completeTime(this.from)
    if (!this.toField.focused) this.to = completeTime(this.to)
  }

  get defined(): boolean {
    return isOpen(this)
  }

  /** Whoever is about to give the closing time needs no telling, unless they want to go on without it. */
  get lacksClosing(): boolean {
    const { fromField, toField } = this
    return fromField.isDirty && !fromField.isValid && (toField.isDirty || !toField.focused)
  }
}

/** A week's opening hours. */
export class WorkScheduleForm {
  readonly days = Object.fromEntries(WorkscheduleDays.map(day => [day, new WorkScheduleItem()])) as Record<
    Day,
    WorkScheduleItem
  >
  readonly title = strings('common.schedule')
  readonly placeRef: { current: HostInstance | null } = { current: null }
  isAsking = true

  constructor() {
    makeAutoObservable(this, { days: false, placeRef: false }, { autoBind: true })
  }

  get items(): WorkScheduleItem[] {
    return Object.values(this.days)
  }

  get isEmpty(): boolean {
    return !this.items.some(({ defined }) => defined)
  }

  get fieldInFocus(): ProxyField | undefined {
    return this.items.flatMap(({ fromField, toField }) => [fromField, toField]).find(({ focused }) => focused)
  }

  /** Closing times are taken as they come. */
  get isValid(): boolean {
    return this.items.every(({ fromField }) => fromField.isValid)
  }

  get error(): string | undefined {
    return this.items.some(({ lacksClosing }) => lacksClosing) ? strings('schedule.error') : undefined
  }

  markAsDirty(): void {
    for (const { fromField, toField } of this.items) {
      fromField.markAsDirty()
      toField.markAsDirty()
    }
  }

  /** The user wants to give some. */
  begin(): void {
    this.isAsking = false
  }

  setFromApi(stored: unknown): void {
    for (const [day, hours] of Object.entries(weekOf(stored))) Object.assign(this.days[day as Day], hours)
    // The application may have ended before an input was left.
    for (const item of this.items) item.complete()
    // Whoever has given some is not asked whether to.
    if (!this.isEmpty) this.begin()
  }

  /** What the space's tab keeps. */
  serialize(): Week {
    const week = Object.entries(this.days).map(([day, { to, from }]) => [day, { to, from }])
    return Object.fromEntries(week)
  }
}
