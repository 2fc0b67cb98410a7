import { sendWith } from './exchange'

export type * from './types'

export const send = sendWith(async parts => {
  const form = new FormData()
  for (const { name, value } of parts) {
    if (typeof value === 'string') form.append(name, value)
    else {
      const file = await fetch(value.uri)
      if (!file.ok) throw new TypeError(`There is no file at ${value.uri}`)
      form.append(name, new File([await file.blob()], value.name, { type: value.type }))
    }
  }
  return form
})
