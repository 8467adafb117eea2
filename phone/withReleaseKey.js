const { withAppBuildGradle } = require('expo/config-plugins')

const CONFIGS = '    signingConfigs {\n'

// Gradle reads the settings while it builds, so that no password is written into the project.
const RELEASE_KEY = `        release {
            storeFile file(System.getenv('KEYSTORE_FILE') ?: 'debug.keystore')
            storePassword System.getenv('KEYSTORE_PASSWORD') ?: 'android'
            keyAlias System.getenv('KEY_ALIAS') ?: 'androiddebugkey'
            keyPassword System.getenv('KEYSTORE_PASSWORD') ?: 'android'
        }
`

const DEBUG_SIGNED = /(\n {8}release \{[^}]*signingConfig signingConfigs\.)debug/

/** A config plugin: a release is signed with the key of the settings, and without one with the debug key. */
module.exports = (config) =>
  withAppBuildGradle(config, (mod) => {
    const { contents } = mod.modResults
    if (contents.includes(RELEASE_KEY)) return mod
    if (!contents.includes(CONFIGS) || !DEBUG_SIGNED.test(contents)) {
      throw new Error('withReleaseKey does not know this build.gradle')
    }
    mod.modResults.contents = contents.replace(DEBUG_SIGNED, '$1release').replace(CONFIGS, CONFIGS + RELEASE_KEY)
    return mod
  })
