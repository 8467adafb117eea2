import { dirname, join, relative, sep } from 'node:path'

/** Each floor of `src/` may import those after it, never those before. */
const FLOORS = [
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

function placeOf(context, file) {
  const [root, floor = '', ...rest] = relative(context.cwd, file).split(sep)
  return { root, floor: floor.replace(/\.\w+$/, ''), rest }
}

function objection(from, to) {
  if (to.root !== 'src') return `The app may not import ${to.root}.`
  const height = FLOORS.indexOf(to.floor)
  if (height >= 0 && height < FLOORS.indexOf(from.floor)) return `${from.floor} may not import ${to.floor}.`
  const crossesFeatures = from.floor === 'pages' && to.floor === 'pages' && from.rest[0] !== to.rest[0]
  if (crossesFeatures && to.rest.length > 1 && to.rest[1] !== 'shared') {
    return `Other features may use only pages/${to.rest[0]}/shared.`
  }
}

function order(context) {
  const check = ({ source, importKind }) => {
    if (!source?.value?.startsWith?.('.')) return
    const from = placeOf(context, context.filename)
    const to = placeOf(context, join(dirname(context.filename), source.value))
    const message = objection(from, to)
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
      context.report({ node, message: 'Text stands in <CustomText>.' })
    }
  },
})

export default { meta: { name: 'house' }, rules: { order: { create: order }, text: { create: text } } }
