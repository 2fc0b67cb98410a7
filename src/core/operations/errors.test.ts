import { expect, test, vi } from 'vitest'
import { failure, startApplication } from '../applicationForTests'

test.each([
  { silent: true, handled: false, raised: false, logged: 0 },
  { silent: false, handled: false, raised: true, logged: 1 },
  { silent: false, handled: true, raised: false, logged: 1 },
])('a failed request, silent: $silent, handled: $handled', ({ silent, handled, raised, logged }) => {
  const { app } = startApplication()
  const log = vi.spyOn(app.logger, 'error')
  const error = Object.assign(failure(422), { handled })
  const report = () => app.onApiError(error, silent)
  if (raised) expect(report).toThrow(error)
  else report()
  expect(log).toHaveBeenCalledTimes(logged)
})
