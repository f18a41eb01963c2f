/**
 * The code that was shown when a child was brought is asked for at the pick-up, where often nobody has a network: what
 * its pages read is held for as long as a family stays.
 */
export const heldForPickUp = { gcTime: 4 * 3600_000 }
