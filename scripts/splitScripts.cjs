// Splits the browser build into scripts. By default Expo moves everything that two `import()`s share into one common
// script that blocks startup: React, the sheets, and a little more with each feature. Here each script gets its own
// copy of what it needs, minus what is guaranteed to be loaded before it. A module that is loaded twice still runs
// once.
const path = require('node:path')

/** Parent scripts. A trunk is always loaded before any of its `dependents`. */
const TRUNKS = [
  { file: 'simulator/browser/showScreens.ts', dependents: [] },
  { file: 'src/navigation/SignedIn.tsx', dependents: ['simulator/gallery/Gallery.tsx'] },
]

// Expo looks a module up by its key and omits it if not found. Module ids depend only on the paths.
const keyOf = (file, script) => (file === script ? file : `${file}\n${script}`)
const fileOf = (key) => key.split('\n')[0]

const isStatic = (link) => !link.data.data.asyncType
const linksOf = (module) => [...(module?.dependencies.values() ?? [])].filter((link) => link.absolutePath)

/** Takes Metro's modules by path, and returns them with one copy for each split script that contains the module. */
function copiesPerScript(modules, entry, trunks) {
  function reached(start, follows) {
    const found = new Set([start])
    for (const file of found)
      for (const link of linksOf(modules.get(file))) if (follows(link)) found.add(link.absolutePath)
    return found
  }

  const inEntry = reached(entry, isStatic)
  const earlier = trunks.map(({ file, dependents }) => ({
    file,
    holds: reached(file, isStatic),
    reachedWithout: reached(entry, (link) => ![file, ...dependents].includes(link.absolutePath)),
  }))
  const hasArrived = (file, script) =>
    inEntry.has(file) ||
    earlier.some((trunk) => trunk.file !== script && !trunk.reachedWithout.has(script) && trunk.holds.has(file))

  const copies = new Map(modules)
  const imported = [...modules.values()].flatMap(linksOf).filter((link) => !isStatic(link))
  for (const script of new Set(imported.map((link) => link.absolutePath))) {
    if (inEntry.has(script)) continue
    const relink = (link) =>
      link.absolutePath && isStatic(link) ? { ...link, absolutePath: keyOf(link.absolutePath, script) } : link

    for (const file of reached(script, (link) => isStatic(link) && !hasArrived(link.absolutePath, script))) {
      const module = modules.get(file)
      const dependencies = new Map([...module.dependencies].map(([name, link]) => [name, relink(link)]))
      copies.set(keyOf(file, script), { ...module, dependencies })
    }
  }
  return copies
}

/** Wraps Expo's serializer. Phones get one script, and under `npm run dev` Metro splits by itself. */
function withSplitScripts(serialize) {
  function split(entry, preModules, graph, options) {
    if (options.dev || graph.transformOptions.platform !== 'web') return serialize(entry, preModules, graph, options)

    const inFull = (file) => path.join(options.projectRoot, file)
    const trunks = TRUNKS.map(({ file, dependents }) => ({ file: inFull(file), dependents: dependents.map(inFull) }))
    const dependencies = copiesPerScript(graph.dependencies, entry, trunks)
    const createModuleId = (key, ...rest) => options.createModuleId(fileOf(key), ...rest)
    return serialize(entry, preModules, { ...graph, dependencies }, { ...options, createModuleId })
  }
  // Expo recognises its own serializer by these properties.
  return Object.assign(split, serialize)
}

module.exports = { copiesPerScript, withSplitScripts }
