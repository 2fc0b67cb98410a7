import { sendWith } from './exchange'

export type * from './types'

/** The phone's network layer reads a file from its address while it sends. */
export const send = sendWith(parts => {
  const form = new FormData()
  for (const { name, value } of parts) form.append(name, value as string)
  return form
})
