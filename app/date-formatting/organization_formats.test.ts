import { OrganizationFormats, type OrganizationWithFormats } from './organization_formats'

const grace: OrganizationWithFormats = {
  id: '1',
  attributes: { time_format: 'twenty_four_hour', date_format: 'day_month', time_zone: 'Europe/London' },
}
const hope: OrganizationWithFormats = {
  id: '2',
  attributes: { time_format: 'twelve_hour', date_format: 'month_day', time_zone: 'America/Chicago' },
}
const withoutPreferences: OrganizationWithFormats = { id: '3', attributes: { time_format: '' } }

test('formats follow the church shown and stay through a logout', () => {
  let current: OrganizationWithFormats | null = null
  const formats = new OrganizationFormats(() => current)
  const shown = (organization: OrganizationWithFormats | null) => {
    current = organization
    return [formats.time_hmma(), formats.dateMDYYYY(), formats.timeZone]
  }

  expect(shown(null)).toEqual(['h:mma', 'M/D/YYYY', 'America/Los_Angeles'])
  expect(shown(grace)).toEqual(['H:mm', 'D/MM/YYYY', 'Europe/London'])
  expect(shown(null)).toEqual(['H:mm', 'D/MM/YYYY', 'Europe/London'])
  expect(shown(hope)).toEqual(['h:mma', 'M/D/YYYY', 'America/Chicago'])
  expect(shown(withoutPreferences)).toEqual(['h:mma', 'M/D/YYYY', undefined])
  expect(shown(grace)).toEqual(['H:mm', 'D/MM/YYYY', 'Europe/London'])
  expect(shown({ ...hope, id: grace.id })).toEqual(['h:mma', 'M/D/YYYY', 'America/Chicago'])
})
