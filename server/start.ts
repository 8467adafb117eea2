import { resolve } from 'node:path'
import { parseArgs } from 'node:util'
import { parseJson } from '../src/utils/records'
import { pause } from '../src/utils/time'
import { FREE_NUMBER, TEXTED_CODE } from './api/session'
import { offerEverySurvey } from './api/tasks'
import { startServer, type ServerOptions } from './server'
import { START_COHORTS } from './startCohorts'

const USUAL_PORT = 4100

/** `--experiment NAME=cohort` or `--experiment NAME=cohort:{"its":"value"}` */
function readExperiment(argument: string) {
  const [, experiment, name, value] = argument.match(/^(\w+)=([^:]+)(?::(.+))?$/) ?? []
  if (!experiment) throw new Error(`"${argument}" is not NAME=cohort`)
  return [experiment, { name, value: parseJson(value) }] as const
}

async function start() {
  const { values } = parseArgs({ options: { experiment: { type: 'string', multiple: true, default: [] } } })
  const options: ServerOptions = {
    app: resolve('dist'),
    experiments: { ...START_COHORTS, ...Object.fromEntries(values.experiment.map(readExperiment)) },
    onText: ({ to, text }) => console.log(`Text message to ${to}: ${text}`),
  }
  const server = process.env.PORT
    ? await startServer({ ...options, port: Number(process.env.PORT) })
    : await startServer({ ...options, port: USUAL_PORT }).catch(() => startServer(options))
  offerEverySurvey(server.account('ben'))
  // Under `npm run dev` the bundler serves the app, and needs a moment longer.
  const { OPEN_AT } = process.env
  while (OPEN_AT && !(await fetch(`${OPEN_AT}/status`).catch(() => undefined))) await pause(250)
  console.log(`Zuvi is running: ${OPEN_AT ?? server.url}`)
  console.log(`Sign up with ${FREE_NUMBER}; the texted code is ${TEXTED_CODE}.`)
  console.log(`To install the simulated browser extension, open ${server.url}/site/desktop`)
}

start().catch((failure: Error) => {
  console.error(`Zuvi could not start: ${failure.message}`)
  process.exit(1)
})
