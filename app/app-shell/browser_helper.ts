import { fillVisitPort, openKirkwayUrlInAppBrowser, proposeVisit } from '@/core-services/app-state/visit_port'
import { operatingSystem } from '@/platform/device/operating_system'
import { canOpenURL, openURL as openWithSystem } from '@/platform/navigation/links'
import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import { runsScript } from './addresses/address_predicates'
import { checkKirkwayUrl } from './addresses/church_site'

export interface Browser {
  name: string
  scheme: string
}

export const DefaultBrowserKey = '@BrowserHelper:DefaultBrowser'

/** Links open inside the app. */
export const internalBrowser: Browser = { name: 'Kirkway', scheme: 'internal' }
const systemBrowser: Browser = { name: 'Default browser', scheme: 'system' }

/** The beginnings of the links that these take, on iOS only. */
export const installableBrowsers: readonly Browser[] = [
  { name: 'Chrome', scheme: 'googlechrome://' },
  { name: 'DuckDuckGo', scheme: 'ddgQuickLink://' },
  { name: 'Firefox', scheme: 'firefox://open-url?url=' },
  { name: 'Opera', scheme: 'touch-https://' },
  { name: 'Microsoft Edge', scheme: 'microsoft-edge-https://' },
  { name: '1Password', scheme: 'ophttps://' },
]

let chosen: Browser | undefined

const canOpen = (address: string): Promise<boolean> => canOpenURL(address).catch(() => false)

async function availableBrowsers(): Promise<Browser[]> {
  const always = [internalBrowser, systemBrowser]
  if (operatingSystem === 'android') return always
  const answers = await Promise.all(installableBrowsers.map(({ scheme }) => canOpen(`${scheme}example.com`)))
  return [...always, ...installableBrowsers.filter((_browser, place) => answers[place])]
}

async function readChoice(): Promise<Browser> {
  try {
    const { name, scheme } = JSON.parse((await storage.get(DefaultBrowserKey)) ?? '')
    return typeof name === 'string' && typeof scheme === 'string' ? { name, scheme } : systemBrowser
  } catch {
    return systemBrowser
  }
}

async function getDefaultBrowser(): Promise<Browser> {
  const stored = chosen ?? (await readChoice())
  // Somebody may have chosen while it was read.
  chosen ??= stored
  return chosen
}

async function setDefaultBrowser(browser: Browser): Promise<void> {
  chosen = browser
  await storage.set(DefaultBrowserKey, JSON.stringify(browser)).catch(() => {})
}

const addressFor = ({ name, scheme }: Browser, url: string) =>
  scheme + (name === 'Firefox' ? url : url.replace(/^https?:\/\//i, ''))

interface OpenOptions {
  /** Also when the person wants links to open inside the app. */
  forceOpenInBrowser?: boolean
}

/** Opens an address as the person has chosen. */
async function openURL(url: string, { forceOpenInBrowser = false }: OpenOptions = {}): Promise<void> {
  if (runsScript(url)) return
  const browser = await getDefaultBrowser()
  // Android would hand it back as a link from outside, which closes the screens that are open.
  if (operatingSystem === 'android' && !forceOpenInBrowser && checkKirkwayUrl(url))
    return proposeVisit(url, { actionType: 'push' })
  const isInternal = browser.scheme === internalBrowser.scheme
  if (isInternal && !forceOpenInBrowser) return proposeVisit(url)
  const target = isInternal || browser.scheme === systemBrowser.scheme ? url : addressFor(browser, url)
  try {
    if (!(await canOpenURL(target))) throw new Error('No app opens the address')
    if (forceOpenInBrowser && operatingSystem === 'android') openKirkwayUrlInAppBrowser(target)
    else await openWithSystem(target)
  } catch {
    Alert.alert('Oops', 'We could not open this link', [{ text: 'OK' }])
  }
}

/** Hands an address of another site back to the app when links are to open there. */
async function selectURLHandler(url: string, openInApp: () => void): Promise<void> {
  const { scheme } = await getDefaultBrowser()
  if (scheme === internalBrowser.scheme) openInApp()
  else await openURL(url)
}

/** Where web links open. */
export const BrowserHelper = {
  internalBrowser,
  DefaultBrowserKey,
  availableBrowsers,
  getDefaultBrowser,
  setDefaultBrowser,
  openURL,
  selectURLHandler,
}

fillVisitPort({ openURL })
