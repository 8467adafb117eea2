import { SCRIPT_BUDGET, scriptAtStart, UNTIL_HOME, UNTIL_LAUNCH } from '../scriptAtStart.mjs'
import { APP, buildEmptyApp, EMPTY_APP } from './builds'
import { accountsTab, crowdedFeed, crowdedGamingTab, gameTaps, home, launch } from './measure'
import { openPlainBrowser, type PlainBrowser } from './plainBrowser'
import { LARGE_COPY_KILOBYTES, restore } from './restore'

/** `RUNS=3 npm run bench` gives a quick, rougher answer. */
const RUNS = Number(process.env.RUNS) || 15
/** Home's skeleton stays this long after the last answer, however fast the app is. */
const SKELETON_MIN_MS = 200

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

function row(zuvi: number, budget: string, yardstick?: number) {
  const compared = yardstick && { yardstick: Math.round(yardstick), ratio: Number((zuvi / yardstick).toFixed(2)) }
  return { Zuvi: Math.round(zuvi), ...compared, budget }
}

// Alternates the measurements, so that load on the machine affects both apps equally.
const measureAll = async (browser: PlainBrowser) => ({
  empty: await launch(browser, EMPTY_APP),
  app: await launch(browser, APP),
  home: await home(browser, APP),
  ...(await crowdedFeed(browser)),
  ...(await gameTaps(browser)),
  ...(await accountsTab(browser)),
  gaming: await crowdedGamingTab(browser),
  ...(await restore()),
})

type Run = Awaited<ReturnType<typeof measureAll>>

async function bench() {
  // As in the production build: without the store's development checks.
  Object.assign(process.env, { NODE_ENV: 'production' })
  console.log('Building the nearly empty app …')
  buildEmptyApp()

  console.log(`Measuring ${RUNS} times …`)
  const browser = openPlainBrowser()
  const runs: Run[] = []
  try {
    while (runs.length < RUNS) runs.push(await measureAll(browser))
  } finally {
    if (runs.length > 0) report(runs)
    await browser.close()
  }
}

function report(runs: Run[]) {
  const of = (figure: (run: Run) => number) => median(runs.map(figure))
  const emptyScript = scriptAtStart(EMPTY_APP, [])
  const [launchScript, script] = [scriptAtStart(APP, UNTIL_LAUNCH), scriptAtStart(APP, UNTIL_HOME)]
  const emptyShows = of((run) => run.empty.shows)
  console.table({
    'Script until the launch screen, KB': row(launchScript.raw, '', emptyScript.raw),
    "Script until Home's claims, KB": row(script.raw, `${SCRIPT_BUDGET.raw}`, emptyScript.raw),
    'The same compressed, KB': row(script.compressed, `${SCRIPT_BUDGET.compressed}`, emptyScript.compressed),
    'Launch screen shows, ms': row(
      of((run) => run.app.shows),
      '1.2 ×',
      emptyShows,
    ),
    'It has answered a tap, ms': row(
      of((run) => run.app.answers),
      '1.3 ×',
      of((run) => run.empty.answers),
    ),
    'Home has drawn its claims, ms': row(
      of((run) => run.home.drawn),
      '',
      emptyShows,
    ),
    'Its skeleton has gone, ms': row(
      of((run) => run.home.shows),
      '1.7 ×',
      emptyShows + SKELETON_MIN_MS,
    ),
    'Its lower sections show, ms': row(
      of((run) => run.home.whole),
      '',
      emptyShows + SKELETON_MIN_MS,
    ),
    "A claim's tap among 500, ms": row(
      of((run) => run.claimTap),
      '100',
    ),
    'Frames dropped of 120, 4 × slower': row(
      of((run) => run.droppedFrames),
      '0',
    ),
    'The same among 200 games': row(
      of((run) => run.gaming.droppedFrames),
      '0',
    ),
    'A letter typed into their search, ms': row(
      of((run) => run.gaming.letter),
      '100',
    ),
    'A Solitaire move, 4 × slower, ms': row(
      of((run) => run.solitaireTap),
      '100',
    ),
    'A Memory card, 4 × slower, ms': row(
      of((run) => run.memoryTap),
      '100',
    ),
    'A Color Sort tube, 4 × slower, ms': row(
      of((run) => run.tubeTap),
      '100',
    ),
    'A tap on Accounts, 4 × slower, ms': row(
      of((run) => run.accountsTap),
      '100',
    ),
    [`Restoring ${Math.round(LARGE_COPY_KILOBYTES)} KB, ms`]: row(
      of((run) => run.restoring),
      '',
      of((run) => run.parsing),
    ),
  })
  console.log(
    `Medians. The yardstick is a nearly empty app on the same libraries; for the skeleton and the lower sections, that plus ${SKELETON_MIN_MS} ms; for restoring, parsing the copy alone.`,
  )
}

void bench()
