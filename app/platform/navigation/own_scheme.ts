import appConfiguration from '@/app.json'

const { scheme, ios } = appConfiguration.expo

/**
 * A link to the app, as the app itself writes it. An iPhone also brings those that begin with the app's id, and leaves
 * capitals as they are: taken for another app's, such a link would be handed back to the phone without end.
 */
export const withOwnScheme = (address: string): string =>
  address
    .trim()
    .replace(/^[^:/?#]+(?=:)/, (given) =>
      [scheme, ios.bundleIdentifier].includes(given.toLowerCase()) ? scheme : given,
    )
