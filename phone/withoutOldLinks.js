const { withMainActivity } = require('expo/config-plugins')

const START = '    super.onCreate(null)\n  }\n'

const FORGET_OLD_LINK = `    // Reopened from the recent apps, Android hands over the link or push message that first started the app.
    if (savedInstanceState != null || (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }
`

const REPORT_NEW_LINK = `    // After "Back" the script may still run, without a window. It asks for a link only when it is loaded.
    reactHost?.let { if (it.currentReactContext != null) it.onNewIntent(intent) }
`

const KEEP_NEW_LINK = `
  // A link that reopens the app after the system has ended it arrives here, before the script runs that asks for it.
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`

/** A config plugin: each link is followed, and not again when the closed app is reopened. */
module.exports = (config) =>
  withMainActivity(config, (mod) => {
    const { contents } = mod.modResults
    if (contents.includes(KEEP_NEW_LINK)) return mod
    if (!contents.includes(START)) throw new Error('withoutOldLinks does not know this MainActivity')
    mod.modResults.contents = contents.replace(START, FORGET_OLD_LINK + REPORT_NEW_LINK + START + KEEP_NEW_LINK)
    return mod
  })
