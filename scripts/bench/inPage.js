// Runs inside the measured page, before its own scripts. All times are milliseconds on the page's clock.
const nextFrame = () => new Promise(requestAnimationFrame)

// A task that is posted during a frame runs once that frame has been painted.
const painted = () => nextFrame().then(() => new Promise((resolve) => setTimeout(resolve)))

const textOfApp = () => document.getElementById('root')?.textContent ?? ''

const button = (name) => [...document.querySelectorAll('[role=button]')].find((one) => one.textContent === name)

async function timeWhen(holds) {
  while (!holds()) await nextFrame()
  await new Promise((resolve) => setTimeout(resolve))
  return performance.now()
}

window.bench = {
  untilButton: (name) => timeWhen(() => button(name)?.checkVisibility({ opacityProperty: true })),

  /** Presses the button, and waits until the text shows. */
  async tap(name, text) {
    const pressedAt = performance.now()
    button(name).click()
    return { pressedAt, answeredAt: await timeWhen(() => textOfApp().includes(text)) }
  },

  /** Scrolls the longest list down and up again, a step each frame. Returns how long each frame took. */
  async scroll(frames) {
    const lists = [...document.querySelectorAll('div')].filter((one) =>
      /auto|scroll/.test(getComputedStyle(one).overflowY),
    )
    const [list] = lists.sort((a, b) => b.scrollHeight - a.scrollHeight)
    const durations = []
    await painted()
    for (let frame = 0, last = await nextFrame(); frame < frames; frame++) {
      list.scrollTop += frame < frames / 2 ? 12 : -12
      const now = await nextFrame()
      durations.push(now - last)
      last = now
    }
    return durations
  },
}

// What is looked for from the first moment has to be asked for before the page has loaded.
window.bench.firstButton = window.bench.untilButton(new URLSearchParams(location.search).get('until'))
