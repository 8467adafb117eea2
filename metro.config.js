const http = require('node:http')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// Inline requires: a module runs when it is first needed, not at the start.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
})

// Under `npm run dev` the app still finds the local server at its own origin.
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
