interface Search {
  postalCode: string
  searchByPostalCode: boolean
  didSearch: boolean
  /** The phone's location can be used. */
  showLocation: boolean
}

/** What to read where no church is shown, and whether help is offered. */
export function noResultsHint({ postalCode, searchByPostalCode, didSearch, showLocation }: Search) {
  if (postalCode && didSearch) {
    return { heading: 'No churches were\nfound in your area.', offersHelp: searchByPostalCode }
  }
  return showLocation
    ? {
        heading: 'Enter your location manually or use your current location to find your church.',
        offersHelp: false,
      }
    : { heading: 'Enter your location manually to find your church.', offersHelp: true }
}
