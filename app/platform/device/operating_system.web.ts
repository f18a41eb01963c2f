export type OperatingSystem = 'ios' | 'android'

/** The phone that the browser passes for. */
export const operatingSystem: OperatingSystem = /Android/.test(globalThis.navigator?.userAgent) ? 'android' : 'ios'
