const WITHOUT_ORGANIZATION = {
  time_format: 'twelve_hour',
  date_format: 'month_day',
  time_zone: 'America/Los_Angeles',
}

type Preference = keyof typeof WITHOUT_ORGANIZATION

export type OrganizationWithFormats = {
  id: string
  attributes: { [Name in Preference]?: string | null | undefined }
}

/** Patterns for the date library that follow the preferences of the current organization. */
export class OrganizationFormats {
  private readonly currentOrganization: () => OrganizationWithFormats | null
  private readonly remembered: { [Name in Preference]?: string } = {}

  constructor(currentOrganization: () => OrganizationWithFormats | null) {
    this.currentOrganization = currentOrganization
  }

  get timeFormat() {
    return this.preference('time_format')
  }

  get dateFormat() {
    return this.preference('date_format')
  }

  get timeZone() {
    return this.preference('time_zone')
  }

  /** A church without a format reads month first everywhere, as in the texts of `datetime-fmt`. */
  isMonthDayFormat() {
    return (this.dateFormat ?? 'month_day') === 'month_day'
  }

  time_mma() {
    return this.timePattern(':mm', ':mma')
  }

  time_ha() {
    return this.timePattern('H:mm', 'ha')
  }

  time_h_a() {
    return this.timePattern('H:mm', 'h a')
  }

  time_h_or_hmm() {
    return this.timePattern('H:mm', 'h')
  }

  time_h() {
    return this.timePattern('H', 'h')
  }

  time_hmm() {
    return this.timePattern('H:mm', 'h:mm')
  }

  time_hmma() {
    return this.timePattern('H:mm', 'h:mma')
  }

  time_hmm_a() {
    return this.timePattern('H:mm', 'h:mm a')
  }

  dateMDDYYYY() {
    return this.datePattern('M/DD/YYYY', 'D/MM/YYYY')
  }

  dateMDYYYY() {
    return this.datePattern('M/D/YYYY', 'D/MM/YYYY')
  }

  dateMMMDYYYY() {
    return this.datePattern('MMM D, YYYY', 'D MMM YYYY')
  }

  dateM_D_YYYY() {
    return this.datePattern('M-D-YYYY', 'D-M-YYYY')
  }

  dateMMMM_D_YYYY() {
    return this.datePattern('MMMM D, YYYY', 'D MMMM, YYYY')
  }

  dateMMM_D_YYYY() {
    return this.datePattern('MMM D, YYYY', 'D MMM, YYYY')
  }

  dateMMM_D() {
    return this.datePattern('MMM D', 'D MMM')
  }

  dateMMDD() {
    return this.datePattern('MM/DD', 'DD/MM')
  }

  private timePattern(hours24: string, hours12: string) {
    return this.timeFormat === 'twenty_four_hour' ? hours24 : hours12
  }

  private datePattern(monthFirst: string, dayFirst: string) {
    return this.isMonthDayFormat() ? monthFirst : dayFirst
  }

  /** Remembered through a logout, until another organization is current. */
  private preference(name: Preference) {
    const organization = this.currentOrganization()
    if (!organization) return this.remembered[name] ?? WITHOUT_ORGANIZATION[name]
    const value = organization.attributes[name] || undefined
    if (value) this.remembered[name] = value
    return value
  }
}
