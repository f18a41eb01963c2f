/** Where the sign-in screens can begin, and the first screen after them. */
export const kwInitialRoutes = {
  welcome: 'Welcome',
  findChurch: 'FindChurch',
  loggedOut: 'LoggedOut',
  initialScreen: 'InitialScreen',
  forceLogin: 'PromptForPhone',
  forceLoginWithEmail: 'PromptForEmail',
  underageLogout: 'UnderagePerson',
  selectChurch: 'SelectChurch',
} as const
