/*
 * Checks call by call what reaches the product analytics and what reaches the attribution, through
 * the web versions of both, which keep a record. An empty list in a row demands that this side
 * hears nothing.
 */
import { expect, test } from 'vitest'
import { recordedAnalytics } from '../platform/analytics/index.web'
import { recordedAttribution } from '../platform/attribution/index.web'
import Analytics from './Analytics'

// Attribution names appear here as they are because an event without a configured token is sent
// under its own name.
test.each([
  { call: () => Analytics.logOpen(), products: [{ event: 'open' }], attributions: ['OpenApp'] },
  { call: () => Analytics.logPostCreated(), products: [], attributions: ['CreatePost'] },
  {
    call: () => Analytics.logPurchase({ amount: 5 }),
    products: [{ event: 'purchase', properties: { amount: 5 } }],
    attributions: [],
  },
  {
    call: () => Analytics.logAdView({ ad_percent: 40 }),
    products: [{ event: 'ad_view', properties: { ad_percent: 40 } }],
    attributions: ['AdsView'],
  },
  {
    call: () => Analytics.setStoryViewIdentify(),
    products: [{ property: 'story_view', amount: 1 }],
    attributions: [],
  },
  { call: () => Analytics.setUserId(''), products: [{ userId: undefined }], attributions: [] },
])('$call reports $products and $attributions', ({ call, products, attributions }) => {
  // The records go on growing from row to row, so only what comes after these lengths is compared.
  const before = [recordedAnalytics().length, recordedAttribution().length]
  call()
  expect(recordedAnalytics().slice(before[0])).toEqual(products)
  expect(recordedAttribution().slice(before[1])).toEqual(attributions)
})
