type Host = Record<string, unknown> & { __FETCH_SUPPORT__?: { blob: boolean } }

/** A debugger replaces the platform's network objects and saves the originals. This restores the originals. */
export function restoreNetworkPrimitives(host: Host) {
  function putBack(...names: string[]) {
    for (const name of names) if (host[`original${name}`]) host[name] = host[`original${name}`]
  }

  putBack('XMLHttpRequest', 'FormData')
  if (host.__FETCH_SUPPORT__) host.__FETCH_SUPPORT__.blob = false
  else putBack('Blob', 'FileReader')
}
