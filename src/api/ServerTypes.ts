/** The one place through which the application takes the vocabulary of its services. */
export * from './records/enumerations.ts'
export * as Wire from './records/index.ts'
