import { defineConfig } from '@playwright/test'
import { findBrowser } from './scripts/findBrowser.mjs'

export default defineConfig({
  testDir: 'journeys',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  timeout: 90_000,
  expect: { timeout: 15_000 },
  reporter: process.env.CI ? 'list' : 'line',
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    timezoneId: 'America/Los_Angeles',
    actionTimeout: 20_000,
    // Pages then appear without their slide, and loops rest.
    contextOptions: { reducedMotion: 'reduce' },
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: findBrowser(),
      // A journey is over before optimised code would pay for itself: without it, it takes a tenth less processor time.
      args: ['--js-flags=--no-opt --no-maglev'],
    },
  },
})
