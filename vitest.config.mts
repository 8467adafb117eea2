import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    include: ['{src,server,simulator,phone,scripts}/**/*.test.ts'],
    isolate: false,
    unstubGlobals: true,
    unstubEnvs: true,
    restoreMocks: true,
    testTimeout: 20_000,
    expect: { poll: { timeout: 10_000, interval: 10 } },
    setupFiles: ['./simulator/afterEachTest.ts'],
  },
})
