/** A lost connection is a TypeError with this text on every system. */
export const connectionFailure = 'Network request failed'
