/*
 * Reads the flags out of React Native's own C++ headers; a flag in both takes its value from
 * `OverridesOSSStable`, which comes later, and a value that is no JSON throws.
 */
import { readFileSync } from 'node:fs'

const FOLDER = 'node_modules/react-native/ReactCommon/react/featureflags/ReactNativeFeatureFlags'

/** React Native's switches as a released application has them. */
export const featureFlags = (): Record<string, unknown> =>
  Object.fromEntries(
    ['Defaults', 'OverridesOSSStable'].flatMap(file =>
      [
        ...readFileSync(`${FOLDER}${file}.h`, 'utf8').matchAll(
          /\b(\w+)\(\) override\s*\{\s*return ([^;]+);/g,
        ),
      ].map(([, name, value = '']) => [name, JSON.parse(value)]),
    ),
  )
