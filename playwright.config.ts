import { defineConfig } from '@playwright/test'
import { chromiumPath, graphics } from './scripts/lib/browser.ts'

/** Journeys through the application in a browser, each worker with a backend of its own. */
export default defineConfig({
  testDir: 'tests',
  globalSetup: './tests/serveApplication.ts',
  fullyParallel: true,
  // Each browser also needs room for its drawing, and for a backend.
  workers: '75%',
  // A busy machine takes its time; nothing is waited for longer than it takes.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  // What fails once in a hundred runs is named as flaky, and keeps nobody from landing.
  retries: process.env.CI ? 1 : 0,
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
  use: {
    viewport: { width: 375, height: 812 },
    locale: 'en-GB',
    launchOptions: {
      executablePath: chromiumPath(),
      args: [
        ...graphics,
        '--disable-background-networking',
        // Tells the page what a screen reader is told.
        '--enable-blink-features=ComputedAccessibilityInfo',
      ],
    },
    trace: 'retain-on-failure',
  },
})
