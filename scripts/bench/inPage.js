// Runs inside the measured page, before its own scripts. All times are milliseconds on the page's clock.
const GIVE_UP_AT = 60_000

const nextFrame = () => new Promise(requestAnimationFrame)

// A task that is posted during a frame runs once that frame has been painted.
const afterPaint = () => new Promise((resolve) => setTimeout(resolve))

const rowOf = (text) => [...document.querySelectorAll('#root button')].find((one) => one.textContent.includes(text))

const named = (name) =>
  [...document.querySelectorAll('#root [role]')].find((one) => (one.ariaLabel ?? one.textContent) === name)

// Polling on every frame would make the page render extra frames.
const nextChange = () =>
  new Promise((resolve) => {
    const watcher = new MutationObserver(done)
    const timer = setTimeout(done, 1000)
    watcher.observe(document, { subtree: true, childList: true, attributes: true, characterData: true })

    function done() {
      watcher.disconnect()
      clearTimeout(timer)
      resolve()
    }
  })

/** The time at which the first frame that meets the condition has been painted. */
async function timeWhen(holds) {
  while (!holds()) {
    if (performance.now() > GIVE_UP_AT) throw new Error(`Waited in vain for ${holds}`)
    await nextChange()
  }
  await nextFrame()
  await afterPaint()
  return performance.now()
}

async function launch() {
  const shows = await timeWhen(() => named('Next slide'))
  named('Next slide').click()
  return { shows, answers: await timeWhen(() => document.querySelector('[aria-valuenow="2"]')) }
}

async function home() {
  const drawn = await timeWhen(() => named('Claim'))
  const shows = await timeWhen(() => !named('Loading your feed'))
  const lowerSectionsShow = () => {
    const sections = document.querySelector('[data-testid=lower-sections]')
    return sections && getComputedStyle(sections).opacity === '1'
  }
  return { drawn, shows, whole: lowerSectionsShow() ? shows : await timeWhen(lowerSectionsShow) }
}

window.bench = {
  // Registered before the page loads, so that the first render is not missed.
  start: { launch, home }[new URLSearchParams(location.search).get('measure')](),

  pointsShown() {
    const { auth, task } = window.app.store.getState()
    return auth.currentUser.points + task.pendingPoints
  },

  /** How long after a press on "Claim" the points pill reads `pill`. */
  async claim(pill) {
    const pressedAt = performance.now()
    named('Claim').click()
    return (await timeWhen(() => named(pill))) - pressedAt
  },

  async beginGame(game) {
    window.app.open('GameContainer', { game })
    await timeWhen(() => named('Begin'))
    named('Begin').click()
    await timeWhen(() => !named('Begin'))
  },

  /** How long after a tap on the piece that `selector` finds it has changed on the screen. */
  async tapPiece(selector) {
    const piece = document.querySelector(`[data-testid=front-page] ${selector}`)
    const state = () => `${piece.isConnected} ${piece.ariaLabel} ${piece.ariaSelected}`
    const before = state()
    const pressedAt = performance.now()
    piece.click()
    return (await timeWhen(() => state() !== before)) - pressedAt
  },

  async openAccounts() {
    window.app.open('Accounts')
    await timeWhen(() => rowOf('AmazonSync'))
  },

  /**
   * The longest wait of a finger that comes down at any moment of the next half second: from the end of one painted
   * frame to the end of the next, with a row pressed meanwhile.
   */
  async touchRow() {
    rowOf('AmazonSync').dispatchEvent(new MouseEvent('mousedown', { bubbles: true, buttons: 1 }))
    let longest = 0
    for (let last = performance.now(), end = last + 500; last < end;) {
      const now = await timeWhen(() => true)
      longest = Math.max(longest, now - last)
      last = now
    }
    return longest
  },

  async openGamingTab() {
    window.app.open('Gaming')
    await timeWhen(() => document.querySelector('[aria-label="Search games"]'))
  },

  /** How long a letter typed into the games' search box takes to show. The clear control shows with it. */
  async typeIntoSearch() {
    document.querySelector('[aria-label="Search games"]').focus()
    await timeWhen(() => true)
    const typedAt = performance.now()
    document.execCommand('insertText', false, 'g')
    return (await timeWhen(() => document.querySelector('[aria-label="Clear search"]'))) - typedAt
  },

  /** Scrolls a list down and up again, a step each frame. Returns how long each frame took. */
  async scroll(testId, frames) {
    const list = document.querySelector(`[data-testid=${testId}]`)
    const durations = []
    for (let frame = 0, last = await nextFrame(); frame < frames; frame++) {
      list.scrollTop += frame < frames / 2 ? 12 : -12
      const now = await nextFrame()
      durations.push(now - last)
      last = now
    }
    return durations
  },
}
