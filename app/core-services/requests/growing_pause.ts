const LONGEST = 60_000

/**
 * Milliseconds to wait after so many failures in a row: about 1, 2, 4 … 60 seconds. Chance spreads the phones of a
 * whole church, which otherwise all come back in the same moment.
 */
export const growingPause = (failures: number): number =>
  Math.min(1000 * 2 ** (failures - 1), LONGEST) * (0.5 + Math.random() / 2)
