/** A browser does not halt the page, so the web build leaves the library out. */
export const KeepsAwake = () => null
