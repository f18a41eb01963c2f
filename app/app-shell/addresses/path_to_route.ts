import { kwLinking, type PathEntry, type PathMap } from '@/core-services/app-state/route_tables'
import { decodePart } from '@/core-services/requests/path_segment'
import { parseAddress } from './address_parts'
import { parametersOfQuery } from './link_parameters'

/** What a route is opened with. From a path all of it is text. */
export type RouteParameters = Record<string, unknown>

export interface TargetRoute {
  name: string
  params: RouteParameters
}

/** A route of the signed-in app's root, with the screen that is to open inside it. */
export interface TopLevelRoute {
  name: keyof typeof kwLinking.config.screens
  state: { routes: [TargetRoute] }
}

export const pathOfEntry = (entry: PathEntry): string => (typeof entry === 'string' ? entry : entry.path)

const isParameter = (segment: string) => segment.startsWith(':')

const patterns = Object.entries(kwLinking.config.screens).flatMap(([navigator, { screens }]) =>
  Object.entries(screens as PathMap).map(([screen, entry]) => {
    const segments = pathOfEntry(entry).split('/')
    return {
      navigator: navigator as TopLevelRoute['name'],
      screen,
      segments,
      parsers: typeof entry === 'string' ? {} : entry.parse,
      /** In alphabetical order the first pattern wins: the one with a word where the others have a parameter. */
      rank: segments.map((segment) => (isParameter(segment) ? 'b' : 'a')).join(''),
    }
  }),
)

function findPattern(parts: string[]) {
  return patterns
    .filter(
      ({ segments }) =>
        segments.length === parts.length &&
        segments.every((segment, place) => (isParameter(segment) ? parts[place] : segment === parts[place])),
    )
    .reduce<(typeof patterns)[number] | undefined>(
      (best, pattern) => (best && best.rank <= pattern.rank ? best : pattern),
      undefined,
    )
}

/** One slash at the end makes no difference. */
const partsOf = (path: string) => path.replace(/(?<=.)\/$/, '').split('/')

/** True when the app has no screen for a path. */
export const isExternalPath = (path: string): boolean => !findPattern(partsOf(parseAddress(path).path))

/** The screen for a path without a slash in front. The root of a church's site is its home page. */
export function getStateFromPath(address: string): TopLevelRoute | undefined {
  const { path, query } = parseAddress(address)
  const parts = partsOf(path || 'home')
  const pattern = findPattern(parts)
  if (!pattern) return undefined
  const { navigator, screen, segments, parsers } = pattern
  const parameters = segments.flatMap((segment, place) => {
    if (!isParameter(segment)) return []
    const name = segment.slice(1)
    const value = decodePart(parts[place] ?? '')
    return [[name, parsers[name]?.(value) ?? value]]
  })
  const params = { ...parametersOfQuery(query), ...Object.fromEntries(parameters) }
  return { name: navigator, state: { routes: [{ name: screen, params }] } }
}
