import { existsSync } from 'node:fs'
import { findBrowser } from './findBrowser.mjs'
import { runOrExit } from './run.mjs'

if (!findBrowser()) {
  console.log('Installing a browser …')
  const isRootOnDebian = process.getuid?.() === 0 && existsSync('/etc/debian_version')
  runOrExit(
    isRootOnDebian
      ? 'apt-get update && apt-get install -y --no-install-recommends chromium-headless-shell fonts-noto-color-emoji'
      : 'npx playwright install chromium',
  )
}
