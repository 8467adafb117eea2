const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins')

const ITEMS = [
  // Cursors and the buttons of alerts, by default teal.
  { name: 'colorAccent', value: '@color/colorPrimary' },
  // From Android 15 on, lines are broken by the letters' outlines. React Native measures texts without them, so that
  // small labels would lose their last word.
  { name: 'android:useBoundsForWidth', value: 'false', targetApi: '35' },
]

/** A config plugin for Android's theme. */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup()
    for (const item of ITEMS) {
      mod.modResults = AndroidConfig.Styles.assignStylesValue(mod.modResults, { add: true, parent, ...item })
    }
    return mod
  })
