import { spawnSync } from 'node:child_process'
import { statSync } from 'node:fs'

export const EXPO = 'node_modules/expo/bin/cli'
export const EXPO_ENV = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }

/** When a file or folder was last changed; 0 when there is none. */
export const changedAt = (path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

/** Runs a command line quietly. If it fails, shows what it printed and ends this process. */
export function runOrExit(command, env = {}) {
  const { status, stdout, stderr } = spawnSync(command, {
    shell: true,
    encoding: 'utf8',
    maxBuffer: Infinity,
    env: { ...process.env, ...env },
  })
  if (status === 0) return
  console.error(`${stdout}${stderr}\nFailed: ${command}`)
  process.exit(1)
}
