/*
 * Checks which side wins when a shadow meets a style, and what stands in for missing options.
 */
import { expect, test } from 'vitest'
import { ShadowType, withShadow } from './shadows'
import { Theme } from './theme'

test('a shadow lies over the style that it is given', () => {
  // Nested lists and a null are part of the case, as flattening has to get through both.
  const style = [{ backgroundColor: 'red', margin: 3 }, [{ paddingBottom: 10 }, null]]
  expect(withShadow(style, { shadowType: ShadowType.BottomOnly })).toMatchObject({
    margin: 3,
    backgroundColor: Theme.bgColor,
    paddingBottom: 1,
    shadowOffset: { width: 0, height: 5 },
  })
  expect(withShadow({}, { shadowType: ShadowType.TopOnly })).toMatchObject({
    paddingTop: 1,
    shadowOffset: { width: 0, height: -5 },
  })
  // The cast lets in a name without a preset, which leaves the flattened style as it was.
  expect(withShadow(style, { shadowType: 'none' as ShadowType })).toEqual({
    margin: 3,
    backgroundColor: 'red',
    paddingBottom: 10,
  })
})

test('an empty colour or no opacity is none of its own', () => {
  const usual = { shadowColor: Theme.tintColor, shadowOpacity: 0.25 }
  expect(withShadow({})).toMatchObject(usual)
  // Neither value is undefined, yet both must give way to the preset's.
  expect(withShadow({}, { color: '', shadowOpacity: 0 })).toMatchObject(usual)
  expect(withShadow({}, { color: 'red', shadowOpacity: 1 })).toMatchObject({
    shadowColor: 'red',
    shadowOpacity: 1,
  })
})
