import { importFaults } from './imports.ts'

const home = 'app/features/home/feed/card.tsx'

test.each([
  ['app/platform/audio.ts', "import { on } from '@/core-services/app-state/app_events'", 'Imports run down'],
  ['app/core-services/tokens/keys.ts', "import { Box } from '@/ui-foundation/box'", 'Imports run down'],
  ['app/core-services/tokens/keys.ts', "import { person } from '../session/person_store'", 'Imports run down'],
  ['packages/chat/src/service/send.ts', "import { Row } from '../messages/row'", 'Imports run down'],
  [home, "import { open } from '@/root/open'", 'Imports run down'],
  [home, "import {\n  a,\n  b,\n} from '../../giving/rules'", 'is written'],
  [home, "const late = () => import('../../../ui-foundation/box')", 'is written'],
  [home, "import { a } from '@/features/giving/rules'", 'is its door'],
  [home, "import 'expo-haptics'", 'through app/platform'],
  [home, "import Maps from 'react-native-maps'", 'through app/platform'],
  [home, "import { View, Alert } from 'react-native'", 'silently'],
  [home, "import { ScrollView, View } from 'react-native'", 'the first tap'],
  [home, "import { startStandIn } from 'stand-in/src/main.ts'", 'tried against'],
  ['packages/chat/src/host/session.ts', "import { Haptics } from 'expo-haptics'", 'handed to it'],
  ['packages/chat/src/host/session.ts', "import { Linking } from 'react-native'", 'hands over'],
  ['packages/brindo/src/box.tsx', "import { a } from '@/platform/audio'", 'Packages never'],
  ['stand-in/src/main.ts', "import { a } from '../../app/platform/audio'", 'know nothing of the app'],
])('%s fails with %s', (file, text, fault) => {
  expect(importFaults(file, text)).toEqual([expect.stringContaining(fault)])
})

test.each([
  [home, "import { a } from '@/features/giving'\nimport { View } from 'react-native'\nimport { b } from '../b'"],
  [home, "import Svg from 'react-native-svg'\nimport { a } from '@/core-services/live/tell'"],
  ['app/root/start.ts', "import { screens } from '@/features/giving/screens'"],
  ['app/platform/audio.ts', "import { Linking } from 'react-native'\nimport 'expo-audio'"],
  ['app/core-services/tokens/keys.test.ts', "import { startStandIn } from 'stand-in/src/main.ts'"],
  [
    'packages/chat/src/messages/row.tsx',
    "import Animated from 'react-native-reanimated'\nimport { a } from '../text/a'",
  ],
])('%s passes with %s', (file, text) => {
  expect(importFaults(file, text)).toEqual([])
})
