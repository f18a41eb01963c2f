export const splashCoversStart = false

/** A browser shows no picture before the page: what stands in index.html goes with React's first drawing. */
export function hideSplash() {}
