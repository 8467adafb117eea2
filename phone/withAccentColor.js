const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins')

/** A config plugin. Android draws cursors and the buttons of alerts in this colour, by default teal. */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    mod.modResults = AndroidConfig.Styles.assignStylesValue(mod.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'colorAccent',
      value: '@color/colorPrimary',
    })
    return mod
  })
