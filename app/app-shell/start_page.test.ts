import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { PersonStore } from '@/core-services/session/person_store'
import { startPagePath } from './start_page'

beforeAll(() => {
  PersonStore.organization = { type: 'Organization', id: '42', attributes: { subdomain: 'grace' } }
  PublishingStore.builtInPages = { directory: 'published', groups: 'draft' }
})

test.each([
  ['/me', '/me', '/me'],
  ['/directory', '/directory', '/home'],
  ['/check-ins', '/check-ins', '/home'],
  ['/groups', '/home', '/home'],
  ['/pages/welcome', '/pages/welcome', '/pages/welcome'],
  ['/only-on-the-web', '/only-on-the-web', '/only-on-the-web'],
])('with the start page %s members begin on %s, guests on %s', (start_page_path, forMembers, forGuests) => {
  Object.assign(PublishingStore, { publishedMenu: { attributes: { items: [], start_page_path } } })
  PersonStore.isLoggedIn = true
  expect(startPagePath()).toBe(forMembers)
  PersonStore.isLoggedIn = false
  expect(startPagePath()).toBe(forGuests)
})
