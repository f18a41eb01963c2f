import { chooseLoginView } from './login_view'

const nobody = {
  status: 'needToLogin',
  isSwitching: false,
  loggedIn: false,
  isGuest: false,
  hasOrganization: false,
  forceLogin: false,
} as const
const guest = { ...nobody, isGuest: true, hasOrganization: true }

test.each([
  ['nothing while the session is being looked at', 'nothing', { ...nobody, status: 'undetermined' }],
  ['the sign-in without a session', 'signIn', nobody],
  ['the app to a person whose session holds', 'app', { ...nobody, loggedIn: true, status: 'loggedIn' }],
  [
    'nothing yet to a person whose session is in doubt',
    'nothing',
    { ...nobody, loggedIn: true, status: 'undetermined' },
  ],
  ['a loader while the service can’t be asked', 'loader', { ...nobody, status: 'waitingToAskAgain' }],
  ['the sign-in after a logout, before anybody has looked', 'signIn', { ...nobody, status: 'loggedIn' }],
  ['the app to a guest, before the session has been looked at', 'app', { ...guest, status: 'undetermined' }],
  ['the sign-in to a guest who must sign in', 'signIn', { ...guest, forceLogin: true }],
  ['nothing between two beginnings of the sign-in', 'nothing', { ...nobody, status: 'needToRestart' }],
  ['a loader during a change of church, whoever is signed in', 'loader', { ...guest, isSwitching: true }],
] as const)('shows %s', (_what, view, situation) => {
  expect(chooseLoginView(situation)).toBe(view)
})
