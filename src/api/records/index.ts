/**
 * The records that travel between the application and its services. The local backend runs these
 * files as they stand, hence the file endings in their imports.
 */
export * from './account.ts'
export * from './addresses.ts'
export * from './advertising.ts'
export * from './calls.ts'
export * from './chats.ts'
export * from './complaints.ts'
export * from './contacts.ts'
export * from './feed.ts'
export * from './invitations.ts'
export * from './points.ts'
export * from './signIn.ts'
export * from './spaces.ts'
export * from './start.ts'
export * from './stories.ts'
