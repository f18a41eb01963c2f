import { globalUrlRoutes, kwLinking, type PathMap } from '@/core-services/app-state/route_tables'
import { adjustURLForSpecialCases } from './address_predicates'
import { getStateFromPath, isExternalPath, pathOfEntry } from './path_to_route'

const entries = Object.entries(kwLinking.config.screens).flatMap(([navigator, { screens }]) =>
  Object.entries(screens as PathMap).map(([screen, entry]) => ({ navigator, screen, pattern: pathOfEntry(entry) })),
)

const place = (path: string) => {
  const route = getStateFromPath(path)
  const [target] = route?.state.routes ?? []
  return target ? [target.name, target.params] : undefined
}

test('each pattern leads to its own screen, whatever else would fit', () => {
  const found = entries.map(({ pattern }) => {
    const route = getStateFromPath(pattern.replaceAll(':', 'some-'))
    return { navigator: route?.name, screen: route?.state.routes[0].name, params: route?.state.routes[0].params }
  })
  expect(found.length).toBeGreaterThanOrEqual(100)
  expect(found).toEqual(
    entries.map(({ navigator, screen, pattern }) => {
      const names = pattern.match(/(?<=:)\w+/g) ?? []
      return { navigator, screen, params: Object.fromEntries(names.map((name) => [name, `some-${name}`])) }
    }),
  )
})

test('as links all but three of them lead there, too: those have another name in the app', () => {
  const moved = entries.flatMap(({ screen, pattern }) => {
    const path = adjustURLForSpecialCases(`kirkway://${pattern.replaceAll(':', 'some-')}`).replace('kirkway://', '')
    const name = getStateFromPath(path)?.state.routes[0].name
    return name === screen ? [] : [[screen, name]]
  })
  expect(moved).toEqual([
    ['ProfileEdit', 'Profile'],
    ['Episode', 'EpisodeDeeplink'],
    ['EpisodeNotes', 'EpisodeNotesDeeplink'],
  ])
})

test.each([
  ['', ['ChurchHome', {}]],
  ['?draft=1', ['ChurchHome', { draft: '1' }]],
  ['groups/profile', ['GroupsProfile', {}]],
  ['registrations/events/123-fall-retreat.html', ['RegistrationsEventIndex', { event_id: '123-fall-retreat' }]],
  ['people/forms/987?x=1', ['FormWebview', { form_id: '987', x: '1' }]],
  ['groups/events/5#details', ['GroupEventDetail', { event_id: '5' }]],
  ['groups/events/5?event_id=9&a=b%20c#details', ['GroupEventDetail', { event_id: '5', a: 'b c' }]],
  ['my/groups/7/events/', ['GroupDetailMemberTab', { group_id: '7', tab: 'events' }]],
  ['my/groups/7/events/upcoming', ['MyGroupEventDetail', { group_id: '7', event_id: 'upcoming' }]],
  ['pages/caf%C3%A9', ['CustomPage', { slug: 'café' }]],
  ['pages/50%', ['CustomPage', { slug: '50%' }]],
  ['/groups', undefined],
  ['/', undefined],
  ['Groups', undefined],
  ['groups//events', undefined],
  ['giving/profile/pledges/2', undefined],
  ['me/profile', undefined],
  ['check-ins/complete', undefined],
])('"%s" opens %j', (path, expected) => {
  expect(place(path)).toEqual(expected)
  if (path && !path.startsWith('?')) expect(isExternalPath(path)).toBe(!expected)
})

test('chat opens above the signed-in screens', () => {
  expect(getStateFromPath('conversations')?.name).toBe('ChatStack')
  expect(Object.keys(globalUrlRoutes)).toEqual(['Conversation', 'Conversations'])
})

test.each(['registration_url', 'registration%5Furl', 'self_url', 'url', 'returnRouteName', 'screen'])(
  'a query never sets %s',
  (name) => {
    expect(place(`people/forms/1?${name}=https://evil.example&utm_source=mail`)).toEqual([
      'FormWebview',
      { form_id: '1', utm_source: 'mail' },
    ])
  },
)
