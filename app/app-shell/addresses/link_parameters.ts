/** A screen opens or shares these as they stand: `registration_url`, `self_url`, `url`. */
const holdsAnAddress = /(?:url|uri|href)$/i

const setByTheAppAlone = new Set([
  // Navigators take these for the screen to open inside them.
  'screen',
  'params',
  'initial',
  // What one screen tells the next about the way that the person came.
  'returnRouteName',
  'parentScreen',
  'resetState',
  'editMode',
])

/** What the query of a link hands to its screen. Anybody can write a link, so it never speaks for the app. */
export const parametersOfQuery = (query: string): Record<string, string> =>
  Object.fromEntries(
    [...new URLSearchParams(query)].filter(([name]) => !holdsAnAddress.test(name) && !setByTheAppAlone.has(name)),
  )
