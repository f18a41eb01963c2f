// Who may import what. One table for all that the linter's own rules can't tell.

/** From the top: imports run down, and never back. */
export const order = {
  app: ['root', 'features', 'app-shell', 'ui-foundation', 'date-formatting', 'core-services', 'platform'],
  'app/core-services': [
    'live',
    'publishing',
    'session',
    'query-cache',
    'signed-requests',
    'tokens',
    'requests',
    'stored-values',
    'monitoring',
    'app-state',
  ],
  'packages/chat/src': [
    'stack',
    'conversation',
    'conversations',
    'new-conversation',
    'help',
    'messages',
    'showcase',
    'gate',
    'display',
    'routes',
    'service',
    'host',
    'theme',
    'text',
  ],
}

const drawingLibraries = 'safe-area-context|svg|screens'
const movingLibraries = 'gesture-handler|reanimated|worklets'
const deviceLibraries = (allowed: string) =>
  new RegExp(
    `^(expo(-[^/]+)?|react-native-(?!(${allowed})$).+|lottie-.+|@expo/react-native-action-sheet|` +
      '@(react-native-(async-storage|community|masked-view|picker)|stripe|sentry|preeternal)/.+)(/|$)',
  )

interface Rule {
  /** Files by their path in the project, and what they don't import: paths in the project, or names of packages. */
  files: RegExp
  never: RegExp
  /** Only these names of it. */
  names?: string[]
  because: string
}

const silentInBrowsers = {
  never: /^react-native$/,
  names: [
    'Alert',
    'BackHandler',
    'Linking',
    'AppState',
    'Share',
    'RefreshControl',
    'useColorScheme',
    'Vibration',
    'ActionSheetIOS',
  ],
}

export const rules: Rule[] = [
  {
    files: /^app\//,
    never: /^(stand-in|e2e)(\/|$)/,
    because: 'The app knows nothing of the service that it is tried against.',
  },
  {
    files: /^(stand-in|e2e)\//,
    never: /^app\//,
    because: 'The service and the journeys know nothing of the app.',
  },
  {
    files: /^packages\//,
    never: /^(app|stand-in|e2e)(\/|$)/,
    because: 'Packages never import the app: it hands them what they need.',
  },
  {
    files: /^app\/(?!platform\/)[^/]+\//,
    never: deviceLibraries(drawingLibraries),
    because: 'Device libraries are used through app/platform.',
  },
  {
    files: /^app\/(?!platform\/)[^/]+\//,
    ...silentInBrowsers,
    because: 'Fails silently in the browser: use app/platform.',
  },
  {
    files: /^app\/(?!platform\/)[^/]+\//,
    never: /^react-native$/,
    names: ['ScrollView'],
    because: "The system's takes the first tap while a keyboard is up: use brindo's.",
  },
  {
    files: /^packages\/(chat|tinkra)\//,
    never: deviceLibraries(`${drawingLibraries}|${movingLibraries}`),
    because: 'What a package needs of the phone is handed to it by the app.',
  },
  {
    files: /^packages\/(chat|tinkra)\//,
    ...silentInBrowsers,
    because: 'Fails silently in the browser: the app hands over its own.',
  },
]

/** Tests, and what only they use, look wherever they need to. */
export const freeFiles = /\.test\.tsx?$|^app\/core-services\/testing\//
