import { spawn } from 'node:child_process'
import { createServer } from 'node:net'
import { EXPO, EXPO_ENV } from './run.mjs'

const freePort = () =>
  new Promise((resolve) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address()
      probe.close(() => resolve(String(port)))
    })
  })

const node = (args, env) => spawn(process.execPath, args, { stdio: 'inherit', env: { ...process.env, ...env } })

const appPort = process.env.PORT ?? '4101'
const serverPort = await freePort()

const both = [
  node(['--watch', '--import', 'tsx', 'server/start.ts', ...process.argv.slice(2)], {
    PORT: serverPort,
    OPEN_AT: `http://localhost:${appPort}`,
  }),
  // Without --localhost the bundler listens on every interface.
  node([EXPO, 'start', '--web', '--localhost', '--port', appPort], {
    ...EXPO_ENV,
    LOCAL_SERVER: `http://127.0.0.1:${serverPort}`,
  }),
]
for (const one of both) one.on('exit', () => both.forEach((other) => other.kill()))
