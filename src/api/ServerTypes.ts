/** The one place through which the application takes the vocabulary of its services. */
export * from './addressLookUps'
export { processErrorMessage, processOtpErrorMessage, processSocialApiErrorMessage } from './errorMessages'
export * from './knownErrors'
export * from './records/enumerations'
export * as Wire from './records/index'
