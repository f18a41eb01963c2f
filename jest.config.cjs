// Three kinds of tests: `*.test.ts` run in plain Node against the web twins of the platform layer,
// `*.test.tsx` render components as on a phone, and `*.phones.test.tsx` run once as iOS and once as Android.
const path = require('node:path')

// Far from the time zones of the sample churches, so that a forgotten zone shows.
process.env.TZ = 'Europe/Berlin'
process.env.EXPO_PUBLIC_KIRKWAY_TEST = '1'

const transformedPackages = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@expo-google-fonts/.*',
  'react-navigation',
  '@react-navigation/.*',
  '@shopify',
  '@sentry',
  '@native-html',
  'mobx',
  'whatwg-fetch',
  'stringify-entities',
  'character-entities.*',
]
const transformIgnorePatterns = [
  `/node_modules/(?!(.pnpm|${transformedPackages.join('|')}))`,
  '/node_modules/react-native-reanimated/plugin/',
  '/node_modules/@react-native/babel-preset/',
]
const shared = {
  rootDir: __dirname,
  roots: ['<rootDir>/app', '<rootDir>/packages', '<rootDir>/stand-in', '<rootDir>/scripts'],
  testPathIgnorePatterns: ['/node_modules/', '/dist/'],
  modulePathIgnorePatterns: ['/dist/'],
  transformIgnorePatterns,
}
const appPrefix = { '^@/(.*)$': '<rootDir>/app/$1' }
const babel = (options) => ({
  '\\.[cm]?[jt]sx?$': [
    require.resolve('babel-jest'),
    {
      configFile: path.join(__dirname, 'app/babel.config.cjs'),
      plugins: [require.resolve('./scripts/jest/dynamic_import.cjs')],
      ...options,
    },
  ],
})
const native = {
  ...shared,
  moduleNameMapper: appPrefix,
  resolver: '<rootDir>/scripts/jest/resolver.cjs',
  setupFiles: ['<rootDir>/scripts/jest/app_setup.cjs'],
}
const phone = (platform) => ({
  ...native,
  displayName: platform,
  preset: `jest-expo/${platform}`,
  testMatch: ['**/*.phones.test.tsx'],
  setupFilesAfterEnv: ['<rootDir>/scripts/jest/phone/index.ts'],
  transform: babel({ caller: { name: 'metro', bundler: 'metro', platform } }),
})

module.exports = {
  // The first test on a fresh machine also compiles what it imports.
  testTimeout: 60_000,
  // On a busy machine a worker with nothing left to do needs more than the usual half second to be gone.
  workerGracefulExitTimeout: 10_000,
  ...(process.env.KIRKWAY_WORKERS && { maxWorkers: Number(process.env.KIRKWAY_WORKERS) }),
  projects: [
    {
      ...shared,
      displayName: 'plain',
      testEnvironment: 'node',
      testMatch: ['**/*.test.ts'],
      moduleFileExtensions: ['web.ts', 'web.tsx', 'web.js', 'ts', 'tsx', 'js', 'cjs', 'mjs', 'json'],
      moduleNameMapper: {
        '^react-native$': 'react-native-web',
        '\\.(png|jpg|jpeg|gif|webp|mp3|ttf)$': '<rootDir>/scripts/jest/asset.cjs',
        ...appPrefix,
      },
      transform: babel(),
    },
    {
      ...native,
      displayName: 'app',
      preset: 'jest-expo',
      testMatch: ['**/*.test.tsx', '!**/*.phones.test.tsx'],
      transform: babel(),
    },
    phone('ios'),
    phone('android'),
  ],
}
