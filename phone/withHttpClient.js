const { copyFileSync, mkdirSync } = require('node:fs')
const { join } = require('node:path')
const { withDangerousMod, withMainApplication } = require('expo/config-plugins')

const START = '    loadReactNative(this)\n'

const USE_CLIENT = `    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory(zuvi.HttpClient)
`

/** A config plugin. Android sends a payment once, and keeps no answers on the disk: see HttpClient.kt. */
module.exports = (config) => {
  const withFactory = withMainApplication(config, (mod) => {
    const { contents } = mod.modResults
    if (contents.includes(USE_CLIENT)) return mod
    if (!contents.includes(START)) throw new Error('withHttpClient does not know this MainApplication')
    mod.modResults.contents = contents.replace(START, USE_CLIENT + START)
    return mod
  })
  return withDangerousMod(withFactory, [
    'android',
    (mod) => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/java/zuvi')
      mkdirSync(folder, { recursive: true })
      copyFileSync(join(__dirname, 'HttpClient.kt'), join(folder, 'HttpClient.kt'))
      return mod
    },
  ])
}
