const http = require('node:http')
const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')
const { withSplitScripts } = require('./scripts/splitScripts.cjs')

const config = getDefaultConfig(__dirname)

// Inline requires: a module runs when it is first needed, not at the start.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
})

config.serializer.customSerializer = withSplitScripts(config.serializer.customSerializer)

// Smaller browser builds of two packages: the carousel's prebuilt bundle contains the source string of each worklet
// (160 KB), and immer would be bundled twice, once for `import` and once for `require`.
const LEANER_IN_BROWSER = {
  'react-native-reanimated-carousel': 'src/index.tsx',
  immer: 'dist/immer.mjs',
}
// The gesture library's legacy web implementation, which runs only after `enableLegacyWebImplementation()`.
const UNUSED_IN_BROWSER = /\/web_hammer\//

function resolveInBrowser(name) {
  if (UNUSED_IN_BROWSER.test(name)) return { type: 'empty' }
  if (Object.hasOwn(LEANER_IN_BROWSER, name)) {
    return { type: 'sourceFile', filePath: path.join(__dirname, 'node_modules', name, LEANER_IN_BROWSER[name]) }
  }
}
config.resolver.resolveRequest = (context, name, platform) =>
  (platform === 'web' && resolveInBrowser(name)) || context.resolveRequest(context, name, platform)

// Under `npm run dev` and `npm run phone` the app still finds the local server at its own origin.
const localServer = process.env.LOCAL_SERVER
if (localServer) {
  config.server.enhanceMiddleware = (metro) => (request, response, next) => {
    // Scripts that load later are asked for by their path, which may begin with /simulator/ too.
    const isCall = /^\/(api|Live|site|simulator)\//.test(request.url) && !/\.(bundle|map)\?/.test(request.url)
    if (!isCall) return metro(request, response, next)
    const { method, headers } = request
    const call = http.request(localServer + request.url, { method, headers }, (answer) => {
      response.writeHead(answer.statusCode, answer.headers)
      answer.on('error', () => response.destroy()).pipe(response)
    })
    request.pipe(call.on('error', () => response.destroy()))
  }
}

module.exports = config
