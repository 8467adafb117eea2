// In a browser, worklets run as plain functions. Leave out the text copy of each that only phones read, and leave
// Reanimated's own as they are: only what is handed to its hooks has to name the values that it follows.
const isReanimated = (file = '') => /node_modules[\\/]react-native-(reanimated|worklets)[\\/]/.test(file)

module.exports = (api) => {
  const web = api.caller((caller) => caller?.platform === 'web')
  if (!web) return { presets: ['babel-preset-expo'] }
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    overrides: [{ exclude: isReanimated, plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] }],
  }
}
