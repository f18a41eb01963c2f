import appConfiguration from '@/app.json'
import { offerToTests } from '../testing/test_object'
import { withOwnScheme } from './own_scheme'

const webSchemes = ['http', 'https']
const phoneSchemes = ['mailto', 'tel', 'sms']
const ownScheme = appConfiguration.expo.scheme

const installedApps = new Set<string>()
const handlers = new Set<(address: string) => void>()
const openedLinks: string[] = []

const schemeOf = (address: string) => /^\s*([a-z][a-z0-9+.-]*):/i.exec(address)?.[1]?.toLowerCase() ?? ''

// An honest answer, or a "javascript:" link from a church's page would run in ours.
function hasAppFor(scheme: string) {
  return [...webSchemes, ...phoneSchemes, ownScheme].includes(scheme) || installedApps.has(scheme)
}

export const canOpenURL = async (address: string): Promise<boolean> => hasAppFor(schemeOf(address))

export async function openURL(address: string): Promise<void> {
  const scheme = schemeOf(address)
  if (!hasAppFor(scheme)) throw new Error(`No app opens links that begin with "${scheme}:".`)
  openedLinks.push(address)
  if (scheme === ownScheme) deliver(address)
  else if (webSchemes.includes(scheme)) globalThis.window?.open(address, '_blank', 'noopener')
  else if (phoneSchemes.includes(scheme)) globalThis.window?.location.assign(address)
}

/** A browser has no settings of this app. */
export async function openSettings(): Promise<void> {
  openedLinks.push('app-settings:')
}

/** Only what stands in `?link=`: the page's own address would be taken for a link into the app. */
export async function getInitialURL(): Promise<string | null> {
  const link = new URLSearchParams(globalThis.window?.location.search).get('link')
  return link && withOwnScheme(link)
}

/** Links that arrive while the app runs. Returns the function that ends it. */
export function onURL(handler: (address: string) => void): () => void {
  const entry = (address: string) => handler(address)
  handlers.add(entry)
  return () => void handlers.delete(entry)
}

/** Android only: whether the app of that name is there. */
export const isPackageInstalled = async (packageName: string): Promise<boolean> => installedApps.has(packageName)

function deliver(address: string) {
  for (const handler of [...handlers]) handler(withOwnScheme(address))
}

offerToTests({
  openLink: deliver,
  openedLinks,
  installApp: (schemeOrPackage) => void installedApps.add(schemeOrPackage),
})
