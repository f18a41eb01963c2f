/**
 * The way for any screen, header or text of a church to open an address and to know which screen is in front. The
 * parts of the app that decide where an address leads fill this in; until then nothing happens.
 */
import type { NavigationContainerRef, ParamListBase, Route } from '@react-navigation/native'
import { useSyncExternalStore } from 'react'

/** How a native screen comes up: over the present one, in its place, or in place of them all. */
export const ACTION_TYPES = { push: 'push', replace: 'replace', reset: 'reset' } as const

export interface VisitOptions {
  /** Without one the stack goes back to the screen if it holds it already. */
  actionType?: keyof typeof ACTION_TYPES
}

interface VisitPort {
  proposeVisit: (url: string, options: VisitOptions) => void
  openKirkwayUrlInAppBrowser: (url: string) => void
  openURL: (url: string, options: { forceOpenInBrowser?: boolean }) => void
  visitAppPath: (path: string) => void
}

const port: Partial<VisitPort> = {}

export function fillVisitPort(filled: Partial<VisitPort>): void {
  Object.assign(port, filled)
}

/** Opens an address wherever it belongs: a native screen, a page of the church, the browser or another app. */
export const proposeVisit = (url: string, options: VisitOptions = {}): void => port.proposeVisit?.(url, options)

export const openKirkwayUrlInAppBrowser = (url: string): void => port.openKirkwayUrlInAppBrowser?.(url)

/** Opens an address in the browser that the person has chosen. */
export const openURL = (url: string, options: { forceOpenInBrowser?: boolean } = {}): void =>
  port.openURL?.(url, options)

/** A path of the app without a slash in front, such as "groups/7". */
export const visitAppPath = (path: string): void => port.visitAppPath?.(path)

type Container = NavigationContainerRef<ParamListBase>

/** The app's navigation container while there is one. */
export const navigationRef: { current: Container | null } = { current: null }

export interface NavigationState {
  /** The innermost screen in front. */
  currentRoute: Route<string> | undefined
  // biome-ignore lint/suspicious/noExplicitAny: screens set options of their own
  currentOptions: Record<string, any> | undefined
  canGoBack: boolean
}

let shown: NavigationState = { currentRoute: undefined, currentOptions: undefined, canGoBack: false }
const listeners = new Set<() => void>()

/** Called after each change of the screens and their options. Returns the function that ends it. */
export function onNavigationChange(listener: () => void): () => void {
  const entry = () => listener()
  listeners.add(entry)
  return () => void listeners.delete(entry)
}

/** For the navigation container alone. */
export function announceNavigationChange(): void {
  const container = navigationRef.current?.isReady() ? navigationRef.current : null
  const currentRoute = container?.getCurrentRoute()
  const currentOptions = container?.getCurrentOptions()
  const canGoBack = container?.canGoBack() ?? false
  const isSame =
    currentRoute === shown.currentRoute && currentOptions === shown.currentOptions && canGoBack === shown.canGoBack
  if (!isSame) shown = { currentRoute, currentOptions, canGoBack }
  for (const listener of [...listeners]) listener()
}

export const useNavigationState = (): NavigationState => useSyncExternalStore(onNavigationChange, () => shown)
