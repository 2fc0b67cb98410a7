/**
 * The records that travel between the application and its services. The local backend runs these
 * files as they stand, hence the file endings in their imports.
 */
export * from './account.ts'
export * from './addresses.ts'
export * from './advertising.ts'
export * from './feed.ts'
export * from './spaces.ts'
