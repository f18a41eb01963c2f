import type { Feed } from '../feed/feed_records'

const PLACES_ON_CARD = 3

/** What waits for an answer is never cut; dates take the places that are left. */
export const datesOnCard = ({ activityDates, pendingItems }: Feed) =>
  activityDates.slice(0, Math.max(0, PLACES_ON_CARD - pendingItems.length))

/** The areas from which something can come into the person's schedule. */
export interface ScheduleProducingApps {
  hasCalendar: boolean
  hasRegistrations: boolean
  hasGroups: boolean
  hasServices: boolean
}

/** By the initials of the areas. */
const blankTexts: Record<string, string> = {
  CRGS: 'Upcoming events you bookmark, register for, along with your group events and serving schedule, will appear here',
  CRG: 'Upcoming events you bookmark, register for, along with your group events, will appear here',
  CRS: 'Upcoming events you bookmark, register for, along with your serving schedule, will appear here',
  CR: 'Upcoming events you bookmark and register for will appear here',
  CGS: 'Upcoming events you bookmark, along with your group events and serving schedule, will appear here',
  CG: 'Upcoming events you bookmark, along with your group events, will appear here',
  CS: 'Upcoming events you bookmark, along with your serving schedule will appear here',
  C: 'Upcoming events you bookmark will appear here',
  RGS: 'Upcoming events you register for, along with group events and serving schedule, will appear here',
  RG: 'Upcoming events you register for, along with your group events, will appear here',
  RS: 'Upcoming events you register for, along with your serving schedule, will appear here',
  R: 'Upcoming events you register for will appear here',
  GS: 'Upcoming group events and your serving schedule will appear here',
  G: 'Upcoming group events will appear here',
  S: 'Your serving schedule will appear here',
}

/** Empty where nothing can ever come. */
export function blankScheduleText({ hasCalendar, hasRegistrations, hasGroups, hasServices }: ScheduleProducingApps) {
  const initials = [hasCalendar && 'C', hasRegistrations && 'R', hasGroups && 'G', hasServices && 'S']
  return blankTexts[initials.filter(Boolean).join('')] ?? ''
}
