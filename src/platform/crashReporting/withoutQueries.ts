import type { Breadcrumb, ErrorEvent } from '@sentry/react-native'

/** Behind the question mark stands what people look for, where they are and who they are. */
const shortened = <Text extends string | undefined>(text: Text): Text =>
  text?.replace(/(\w+:\/\/[^\s?#]*)[?#]\S*/g, '$1') as Text

/** One step on the way to a crash. What the console was given stands in the message too. */
export const stepWithoutQueries = ({ data = {}, ...step }: Breadcrumb): Breadcrumb => ({
  ...step,
  message: shortened(step.message),
  data: Object.fromEntries(
    Object.entries(data)
      .filter(([name]) => !['http.query', 'http.fragment', 'arguments'].includes(name))
      .map(([name, value]) => [name, typeof value === 'string' ? shortened(value) : value]),
  ),
})

export const reportWithoutQueries = (report: ErrorEvent): ErrorEvent => ({
  ...report,
  message: shortened(report.message),
  breadcrumbs: report.breadcrumbs?.map(stepWithoutQueries),
  exception: report.exception && {
    values: report.exception.values?.map(failure => ({ ...failure, value: shortened(failure.value) })),
  },
})
