/** For questions whose answer of a moment ago is worth nothing. */
export const neverCached = { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: '0' }
