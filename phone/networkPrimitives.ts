type Host = Record<string, unknown> & { __FETCH_SUPPORT__?: { blob: boolean } }

/** A debugging host swaps the platform's network objects for its own and keeps ours beside them. This puts ours back. */
export function restoreNetworkPrimitives(host: Host) {
  function putBack(...names: string[]) {
    for (const name of names) if (host[`original${name}`]) host[name] = host[`original${name}`]
  }

  putBack('XMLHttpRequest', 'FormData')
  if (host.__FETCH_SUPPORT__) host.__FETCH_SUPPORT__.blob = false
  else putBack('Blob', 'FileReader')
}
