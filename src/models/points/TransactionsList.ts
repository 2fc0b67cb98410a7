/*
 * Keeps the loaded transactions whole and derives the visible ones from a kind and a period. Both
 * conditions must hold, and changing either recomputes the list without another load.
 */
import { actionBound, computed, makeObservable, observable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { LoadedList } from '../LoadedList'
import { Calendar } from './Calendar'
import { Transaction } from './Transaction'

export type TransactionFilter = 'all' | 'income' | 'expenses'

/**
 * An amount of 0 is neither income nor expense, so it shows under `all` alone.
 */
const belongs: Record<TransactionFilter, (transaction: Transaction) => boolean> = {
  all: () => true,
  income: ({ isIncomingPoints }) => isIncomingPoints,
  expenses: ({ isExpensesPoints }) => isExpensesPoints,
}

/** The history of the user's points, the newest first. */
export class TransactionsList extends LoadedList<Transaction, Wire.Transaction> {
  filter: TransactionFilter = 'all'
  readonly calendar = new Calendar()

  constructor() {
    super(() => new Transaction())
    // MobX does not allow `makeAutoObservable` in a subclass, so new members have to be listed
    // here. `clear` is marked as an override because the base class has it already.
    makeObservable(this, {
      filter: observable,
      listFiltered: computed,
      setFilter: actionBound,
      showAll: actionBound,
      clear: override,
    })
  }

  get listFiltered(): Transaction[] {
    return this.list.filter(
      transaction => belongs[this.filter](transaction) && this.calendar.includes(transaction.date),
    )
  }

  setFilter(filter: TransactionFilter): void {
    this.filter = filter
  }

  showAll(): void {
    this.filter = 'all'
    this.calendar.clear()
  }

  clear(): void {
    // Resetting the choices too keeps an old filter from hiding what is loaded next.
    super.clear()
    this.showAll()
  }
}
