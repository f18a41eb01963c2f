const directoryIndex = async () => (await import('./listing/directory_index')).DirectoryIndex

/** The screens by route name: the functions that load them. */
export const screens = {
  Directory: directoryIndex,
  DirectoryView: directoryIndex,
  DirectoryProfile: async () => (await import('./profiles/directory_profile')).DirectoryProfile,
  DirectoryHouseholdProfile: async () =>
    (await import('./profiles/directory_household_profile')).DirectoryHouseholdProfile,
}
