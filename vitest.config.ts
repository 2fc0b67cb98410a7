import { defineConfig } from 'vitest/config'

/** Logic tests run in plain Node with the browser modules of src/platform. */
export default defineConfig({
  resolve: { extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.js', '.json'] },
  define: { __DEV__: 'true' },
  test: {
    // Threads start in half the time of processes.
    pool: 'threads',
    testTimeout: 20_000,
    include: ['{src,backend,scripts}/**/*.test.ts'],
    setupFiles: ['src/translations/languageForTests.ts'],
  },
})
