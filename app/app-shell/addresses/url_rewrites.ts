/**
 * Paths of the church's web site that the app has under another name. Each rule is applied once, to what the one before
 * it has made.
 */
export const urlRewrites: readonly (readonly [match: string | RegExp, replacement: string])[] = [
  // Directory
  ['directory/edit', 'directoryEdit/editDirectory'],
  [/directory\/people$/, 'directoryView/List'],
  [/directory\/households$/, 'directoryView/Households'],
  // Giving
  ['giving/make_changes', ''],
  ['giving/success', 'giving/profile'],
  ['giving/processing_card', 'giving/profile'],
  ['giving/processing_ach', 'giving/profile'],
  ['giving/failed_donation', 'giving/profile'],
  ['giving/error', 'giving/profile'],
  // Groups
  [/\/groups\/events\/(\w+)\/attendances\/edit\?group_id=(\w+)/, '/my/groups/$2/events/$1?take_attendance=true'],
  [/my\/groups\/([\w-]+)\/events\/(\w+)\/attendance/, 'my/groups/$1/events/$2?take_attendance=true'],
  [/\/my\/groups\/([\w-]+)\/events\/upcoming/, '/my/groups/$1/events/'],
  [/my\/groups\/([\w-]+)\/conversations\/([\w-]+)/, 'conversations/$2?group_id=$1'],
  [/my\/groups\/([\w-]+)\/conversations/, 'my/groups/$1'],
  // Profile
  ['profile/edit', 'profile?edit=true'],
  [/(?<!directory\/|profile\/)households$/, 'profile/households'],
  [/^\/me\/profile$/, 'profile'],
  // Episodes
  [/(?<!channelsDeeplink\/)episodes\//, 'channelsDeeplink/episodes/'],
]

export const rewritePath = (address: string): string =>
  urlRewrites.reduce((rewritten, [match, replacement]) => rewritten.replace(match, replacement), address)
