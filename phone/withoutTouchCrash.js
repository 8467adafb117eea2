const { withMainActivity } = require('expo/config-plugins')

const START = 'class MainActivity : ReactActivity() {\n'

const CATCH = `  // A second finger that leaves a scroll view can make Android's own code throw.
  override fun dispatchTouchEvent(event: android.view.MotionEvent): Boolean =
    try { super.dispatchTouchEvent(event) } catch (_: IllegalArgumentException) { false }

`

/** A config plugin. React Native 0.87 catches this by itself. */
module.exports = (config) =>
  withMainActivity(config, (mod) => {
    const { contents } = mod.modResults
    if (contents.includes(CATCH)) return mod
    if (!contents.includes(START)) throw new Error('withoutTouchCrash does not know this MainActivity')
    mod.modResults.contents = contents.replace(START, START + CATCH)
    return mod
  })
