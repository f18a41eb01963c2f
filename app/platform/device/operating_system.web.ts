export type OperatingSystem = 'ios' | 'android'

const name = globalThis.frameElement?.getAttribute('data-phone') ?? globalThis.navigator?.userAgent

/** The phone that the browser passes for, or the one that a page around the app names on its frame. */
export const operatingSystem: OperatingSystem = /Android/.test(name) ? 'android' : 'ios'
