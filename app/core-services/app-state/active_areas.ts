/** The areas of the service that a church can use, by the names that it reports them with. */
export const APP_NAMES = {
  giving: 'Giving',
  registrations: 'Registrations',
  groups: 'Groups',
  checkIns: 'Check-Ins',
  services: 'Didivizo',
  calendar: 'Calendar',
} as const
