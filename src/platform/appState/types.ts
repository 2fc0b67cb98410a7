/**
 * The states of the application and the function told of them.
 */
export type AppStateStatus = 'active' | 'inactive' | 'background'
export type AppStateListener = (state: AppStateStatus) => void
