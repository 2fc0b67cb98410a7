/** Tells which campaign a user came from; an event is named by a token of the account. */
export interface Attribution {
  start(appToken: string): void
  track(eventToken: string): void
}
