/** A browser shows its errors by itself. */
export const startCrashReporting = (_address: string, _environment: string): void => {}
