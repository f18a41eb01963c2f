import { storage } from '@/platform/storage/storage'

// What every start reads from storage before its first picture. A key that is missing here costs a phone another
// answer to wait for, and nothing else.
storage.fetchAhead([
  '@RemoteConfiguration:published',
  '@Restart:byApp',
  '@NetworkManger:environment',
  '@CurrentTokenType',
  '@BiometricStore',
  '@PersonStore:person',
  '@PersonStore:organization',
  '@PersonStore:campus',
  '@PersonStore:lastLoggedInOrg',
  '@PersonStore:lastLoggedInCampus',
  '@PersonStore:PreparedCheckin',
  '@PersonStore:DeviceBrightness',
  '@PersonStore:enteredSession',
  '@savedSessionsv2',
  '@ThemeContext:Theme',
  '@StartupCache:version',
  '@StartupCache:lastDate',
  'startupCache:_updateOrganization',
  'startupCache:_updateCampus',
  'startupCache:_updatePerson',
  'startupCache:_updateActiveApps',
  'startupCache:PublishingStore.boot',
])
