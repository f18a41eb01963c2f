// A build without the test tools, on an engine that lacks things (react-native/ReactAndroid/hermes-engine).
process.env.EXPO_PUBLIC_KIRKWAY_TEST = ''
// As app/.env has it.
process.env['EXPO_PUBLIC_USE_RN_FETCH'] = '1'

const missingOnPhones: [object, string][] = [
  [Array.prototype, 'toSorted'],
  [Array, 'fromAsync'],
  [RegExp, 'escape'],
  [Uint8Array, 'fromBase64'],
  [Map.prototype, 'getOrInsert'],
  ...['Temporal', 'crypto', 'document', 'location', 'history', 'localStorage'].map((name): [object, string] => [
    globalThis,
    name,
  ]),
]
for (const [owner, name] of missingOnPhones) Reflect.deleteProperty(owner, name)

// The app runs by its own clock and network, not step by step.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false })

// The person has travelled: `Date` keeps the time zone in which the app was started, everything else has the new one.
const { DateTimeFormat } = Intl
Intl.DateTimeFormat = Object.assign(
  function TravelledFormat(locales?: string | string[], options?: Intl.DateTimeFormatOptions) {
    return new DateTimeFormat(locales, { timeZone: 'America/Chicago', ...options })
  },
  { prototype: DateTimeFormat.prototype, supportedLocalesOf: DateTimeFormat.supportedLocalesOf },
) as typeof DateTimeFormat
