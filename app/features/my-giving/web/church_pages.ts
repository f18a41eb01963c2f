// The pages that a church's web site has for My Giving, and the files that they offer.
import type { RouteName } from '@/core-services/app-state/routes'

export const PROFILE_PATH = '/giving/profile'

/** The page that stands in for a screen. "MyGiving" is the overview itself. */
export const subPaths: Partial<Record<RouteName, string>> = {
  PlannedGiving: '/planned',
  Text2Give: '/text-to-give',
  FullDonationHistory: '/donations',
  FullPledgesList: '/planned',
  FullRecurringList: '/planned',
  FullStatementsList: '/statements',
  NotificationPreferences: '/notifications',
}

const titles = [
  ['/donations', 'Donation history'],
  ['/planned', 'Planned giving'],
  ['/notifications', 'Notifications'],
  ['/statements', 'Statements'],
  ['/text-to-give', 'Text2Give'],
  ['', 'Overview'],
] as const

export const titleOfPage = (address: string): string | undefined =>
  titles.find(([subPath]) => address.includes(PROFILE_PATH + subPath))?.[1]

export interface Download {
  kind: 'history' | 'statement'
  link: string
}

export function downloadOf(link: string): Download | undefined {
  if (link.includes('/giving/history/download')) return { kind: 'history', link }
  if (!/\/giving\/statements\/\d+\/download/.test(link)) return undefined
  // With the closing slash: a church's host may begin with "giving", too.
  return { kind: 'statement', link: link.slice(link.indexOf('/giving/')) }
}
