import type { Application } from './Application'

/**
 * The way of stores, controllers and screens to the one facade. The facade is only a type here, so
 * that a store can import this module while the facade imports the store.
 */
class AppProvider {
  private current?: Application

  get application(): Application {
    if (this.current) return this.current
    throw new Error('Application was not registered')
  }

  setApplication(next: Application): void {
    this.current?.dispose()
    this.current = next
  }
}

export const appProvider = new AppProvider()
