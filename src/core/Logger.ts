export type Sink = Pick<Console, 'log' | 'info' | 'warn' | 'error'>

/** The one logger. Callers keep tokens, codes and other credentials out of what they write. */
export class Logger {
  private readonly sink: Sink | undefined

  constructor(options: { console?: Sink } = {}) {
    this.sink = options.console
  }

  log = (message: string, ...values: unknown[]): void => this.sink?.log(message, ...values)
  info = (message: string, ...values: unknown[]): void => this.sink?.info(message, ...values)
  warn = (message: string, ...values: unknown[]): void => this.sink?.warn(message, ...values)
  error = (message: string, ...values: unknown[]): void => this.sink?.error(message, ...values)
}
