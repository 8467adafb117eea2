// Starts the bundler with the local server behind it: for a browser, or with `--phone` for a development build.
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

const isForPhone = process.argv.includes('--phone')
const serverArgs = process.argv.slice(2).filter((arg) => arg !== '--phone')

// A development build looks for its bundler on port 8081.
const appPort = process.env.PORT ?? (isForPhone ? '8081' : '4101')
const serverPort = await freePort()

const both = [
  node(['--watch', '--import', 'tsx', 'server/start.ts', ...serverArgs], {
    PORT: serverPort,
    OPEN_AT: `http://localhost:${appPort}`,
  }),
  // Without --localhost the bundler listens on every interface, which only a phone needs.
  node(
    [
      EXPO,
      'start',
      ...(isForPhone ? ['--dev-client', '--scheme', 'zuvi'] : ['--web', '--localhost']),
      '--port',
      appPort,
    ],
    {
      ...EXPO_ENV,
      ...(isForPhone && { EXPO_PUBLIC_PLAY_PARTNERS: '1' }),
      LOCAL_SERVER: `http://127.0.0.1:${serverPort}`,
    },
  ),
]
const endBoth = () => both.forEach((one) => one.kill())
for (const one of both) one.on('exit', endBoth)
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, endBoth)
// A signal sent to npm ends only the shell between npm and this script.
const shell = process.ppid
setInterval(() => process.ppid !== shell && endBoth(), 1000).unref()
