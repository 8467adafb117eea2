const { withAppDelegate } = require('expo/config-plugins')

const START = '    let delegate = ReactNativeDelegate()\n'

const NO_CACHE = `    // The answers to reads would stay on the disk after a log-out.
    URLCache.shared.memoryCapacity = 0
    URLCache.shared.diskCapacity = 0
    URLCache.shared.removeAllCachedResponses()
`

/** A config plugin: an iPhone keeps no answers of the server. On Android withHttpClient sees to that. */
module.exports = (config) =>
  withAppDelegate(config, (mod) => {
    const { contents } = mod.modResults
    if (contents.includes(NO_CACHE)) return mod
    if (!contents.includes(START)) throw new Error('withoutHttpCache does not know this AppDelegate')
    mod.modResults.contents = contents.replace(START, NO_CACHE + START)
    return mod
  })
