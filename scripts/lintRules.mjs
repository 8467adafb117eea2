import { dirname, join, relative, sep } from 'node:path'

/** Each layer of `src/` may import those after it, never those before. */
const LAYERS = [
  'App',
  'startup',
  'background',
  'navigation',
  'pages',
  'components',
  'hooks',
  'store',
  'analytics',
  'api',
  'native',
  'theme',
  'utils',
]

const MAY_USE_VALIBOT = /src\/(api\/|store\/storedRecords)/

function locate(context, file) {
  const [root, layer = '', ...rest] = relative(context.cwd, file).split(sep)
  return { root, layer: layer.replace(/\.\w+$/, ''), rest }
}

/** All that the local server may import from the app. A rule that both shared would be wrong on both sides at once. */
const OPEN_TO_SERVER =
  /^(api\/(records\/\w+|assignments|referralLink)|utils\/(dates|points|records|time|retailers\/retailers))$/

function violation(from, to) {
  if (from.root === 'server') {
    const isOpen = to.root !== 'src' || OPEN_TO_SERVER.test([to.layer, ...to.rest].join('/'))
    return isOpen ? undefined : 'The local server has its own rules: import only records and general utilities.'
  }
  if (to.root !== 'src') return `The app may not import ${to.root}.`
  const index = LAYERS.indexOf(to.layer)
  if (index >= 0 && index < LAYERS.indexOf(from.layer)) return `${from.layer} may not import ${to.layer}.`
  const crossesFeatures = from.layer === 'pages' && to.layer === 'pages' && from.rest[0] !== to.rest[0]
  if (crossesFeatures && to.rest.length > 1 && to.rest[1] !== 'shared') {
    return `Other features may use only pages/${to.rest[0]}/shared.`
  }
}

function layers(context) {
  const check = ({ source, importKind }) => {
    // A namespace import is not deferred, so it would run valibot as soon as the store handles its first action.
    if (source?.value === 'valibot' && !MAY_USE_VALIBOT.test(context.filename.replaceAll(sep, '/'))) {
      context.report({ node: source, message: 'Schemas belong in api/records.' })
    }
    if (!source?.value?.startsWith?.('.')) return
    const from = locate(context, context.filename)
    const to = locate(context, join(dirname(context.filename), source.value))
    const message = from.root === 'server' && importKind === 'type' ? undefined : violation(from, to)
    if (message) context.report({ node: source, message })
    else if (/Operations\.ts$/.test(context.filename) && /Section$/.test(source.value) && importKind !== 'type') {
      context.report({ node: source, message: 'Operations import no section.' })
    }
  }
  return {
    ImportDeclaration: check,
    ImportExpression: check,
    ExportNamedDeclaration: check,
    ExportAllDeclaration: check,
  }
}

const text = (context) => ({
  JSXText(node) {
    if (node.value.trim() && !node.parent.openingElement?.name.name?.endsWith('Text')) {
      context.report({ node, message: 'Put text inside <CustomText>.' })
    }
  },
})

/** What sends or collects personal data, and the only place that may use it: there the data gate is asked first. */
const GATED = {
  RECEIPT_LAMBDA_URL: 'store/dataGate/',
  HEALTH_METRICS_LAMBDA_URL: 'store/dataGate/',
  ROVER_LAMBDA_URL: 'store/dataGate/',
  startTracking: 'store/location/locationTracking',
  startService: 'store/location/locationTracking',
}

const gate = (context) => ({
  MemberExpression({ property }) {
    const place = Object.hasOwn(GATED, property.name) && GATED[property.name]
    if (!place || new RegExp(`src/(api/|${place})`).test(context.filename.replaceAll(sep, '/'))) return
    context.report({ node: property, message: `Only ${place} may use this, behind the data gate.` })
  },
})

const UNSORTED = 'Sort the imports of own files by path, the farthest folder first.'

function placeOf(path) {
  const [up] = path.match(/^(\.\.\/)*/)
  return `${9 - up.length / '../'.length} ${path.slice(up.length).toLowerCase()}`
}

/** The order in which editors organise imports, so that two people's changes to them seldom meet. */
const importOrder = (context) => ({
  Program({ body }) {
    let last = ''
    for (const node of body) {
      const isOwn = node.type === 'ImportDeclaration' && node.specifiers.length > 0 && node.source.value.startsWith('.')
      const place = isOwn ? placeOf(node.source.value) : ''
      if (place && place < last) context.report({ node: node.source, message: UNSORTED })
      last = place
    }
  },
})

export default {
  meta: { name: 'zuvi' },
  rules: {
    layers: { create: layers },
    'no-bare-text': { create: text },
    'data-gate': { create: gate },
    'import-order': { create: importOrder },
  },
}
