import { execFile } from 'node:child_process'
import { cpSync, globSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { promisify } from 'node:util'
import { installableBrowsers } from '@/app-shell/browser_helper'
import { schedulingApp } from '@/core-services/app-state/installed_apps'
import { neededSettings, requireReleaseSettings } from './release_settings.cjs'

const app = path.join(__dirname, '..')
const packages = path.join(app, '../node_modules')

const envFile = (settings: Record<string, string>) =>
  Object.entries(settings)
    .map(([name, value]) => `${name}=${value}\n`)
    .join('')

/** Generates both projects from a copy, so that those in `app/` stay as they are. */
async function generate(settings: Record<string, string>) {
  const folder = mkdtempSync(path.join(tmpdir(), 'kirkway-native-'))
  try {
    for (const name of ['app.json', 'app.config.js', 'package.json', 'native', 'assets/icon', 'assets/launch']) {
      cpSync(path.join(app, name), path.join(folder, name), { recursive: true })
    }
    symlinkSync(packages, path.join(folder, 'node_modules'), 'junction')
    writeFileSync(path.join(folder, 'push-account.json'), '{}')
    writeFileSync(path.join(folder, '.env.local'), envFile(settings))
    const env = { PATH: process.env.PATH, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
    const command = [path.join(packages, 'expo/bin/cli'), 'prebuild', '--no-install']
    await promisify(execFile)(process.execPath, command, { cwd: folder, env: env as unknown as NodeJS.ProcessEnv })
    // Without the white space between tags.
    const read = (file: string) => readFileSync(path.join(folder, file), 'utf8').replace(/>\s+</g, '><')
    return {
      files: globSync('{ios,android}/**', { cwd: folder }).join('\n'),
      manifest: read('android/app/src/main/AndroidManifest.xml'),
      activity: read('android/app/src/main/java/app/kirkway/MainActivity.kt'),
      application: read('android/app/src/main/java/app/kirkway/MainApplication.kt'),
      delegate: read('ios/Kirkway/AppDelegate.swift'),
      info: read('ios/Kirkway/Info.plist'),
      entitlements: read('ios/Kirkway/Kirkway.entitlements'),
      pods: read('ios/Podfile.properties.json'),
      privacy: read('ios/Kirkway/PrivacyInfo.xcprivacy'),
      project: read('ios/Kirkway.xcodeproj/project.pbxproj'),
      gradle: read('android/app/build.gradle'),
      gradleSettings: read('android/gradle.properties'),
      shrinking: read('android/app/proguard-rules.pro'),
    }
  } finally {
    rmSync(folder, { recursive: true, force: true })
  }
}

type Projects = Awaited<ReturnType<typeof generate>>
let bare: Projects
let release: Projects

beforeAll(async () => {
  ;[bare, release] = await Promise.all([
    generate({}),
    generate({
      EXPO_PUBLIC_WEB_DOMAIN: 'kirkway.example',
      EXPO_PUBLIC_MERCHANT_IDENTIFIER: 'merchant.app.kirkway',
      EXPO_PUBLIC_ANDROID_MAPS_KEY: 'the-maps-key',
      EXPO_PUBLIC_CRASH_REPORTER_ADDRESS: 'https://key@reports.example/1',
      SENTRY_ORG: 'maker',
      SENTRY_PROJECT: 'kirkway',
      GOOGLE_SERVICES_FILE: './push-account.json',
      APPLE_TEAM_ID: 'TEAM123456',
      APP_BUILD_NUMBER: '5001',
    }),
  ])
}, 180_000)

type Expectation = [what: string, file: keyof Projects, text: string | RegExp]

test.each<Expectation>([
  ['requests that end', 'application', 'client.readTimeout(50'],
  ['new connections in another network', 'application', 'network != networks.activeNetwork'],
  ['writes that go out once', 'application', 'override fun isOneShot() = true'],
  ['no stored answers on Android', 'application', 'client.cache(null)'],
  ['no stored answers on iOS', 'delegate', 'URLCache.shared.diskCapacity = 0'],
  ['no old link for a restored app', 'activity', /\{\s+if \(savedInstanceState != null/],
  ['a link that comes while the app is restored', 'activity', /setIntent\(intent\)\s+super\.onNewIntent/],
  ['the app’s own links on Android', 'manifest', '<data android:scheme="kirkway"/>'],
  ['the app’s own links on iOS', 'info', '<key>CFBundleURLSchemes</key><array><string>kirkway</string>'],
  ['the push channel', 'manifest', 'default_notification_channel_id" android:value="kirkway"'],
  ['pushes on iOS', 'entitlements', '<key>aps-environment</key>'],
  ['pushes in the background', 'info', '<string>remote-notification</string>'],
  ['sermons in the background', 'info', '<string>audio</string>'],
  ['a backup without tokens', 'manifest', 'android:dataExtractionRules="@xml/secure_store_data_extraction_rules"'],
  ['frameworks as the payments SDK needs them', 'pods', '"ios.useFrameworks": "dynamic"'],
  ['a release without the classes for issuing cards', 'shrinking', '-dontwarn com.stripe.android.pushProvisioning.**'],
  ['no question about encryption at each upload', 'info', '<key>ITSAppUsesNonExemptEncryption</key><false/>'],
  ['what data it takes', 'privacy', '<string>NSPrivacyCollectedDataTypeName</string>'],
  ['the icon on iOS', 'files', /AppIcon\.appiconset.App-Icon-1024/],
  ['memory enough for a release', 'gradleSettings', /^org\.gradle\.jvmargs=-Xmx4096m/m],
  [
    'a camera for web pages',
    'manifest',
    '<provider android:name="com.reactnativestripesdk.StripeFileProvider" tools:node="remove"/>',
  ],
  ['the adaptive icon', 'files', /mipmap-xxhdpi.ic_launcher_foreground/],
  ['the dark splash on Android', 'files', /drawable-night-xxhdpi.splashscreen_logo/],
  ['the dark splash on iOS', 'files', /SplashScreenLogo\.imageset.dark_image/],
])('with and without keys: %s', (_what, file, text) => {
  expect(bare[file]).toMatch(text)
  expect(release[file]).toMatch(text)
})

const httpsLinks = ['kirkway.example', '*.kirkway.example'].map(
  (host) => `<data android:scheme="https" android:host="${host}"/>`,
)

test.each<Expectation>([
  ['https links on Android', 'manifest', httpsLinks.join('')],
  ['their verification', 'manifest', '<intent-filter android:autoVerify="true"'],
  [
    'https links on iOS',
    'entitlements',
    '<string>applinks:kirkway.example</string><string>applinks:*.kirkway.example<',
  ],
  ['Apple Pay', 'entitlements', 'in-app-payments</key><array><string>merchant.app.kirkway</string>'],
  ['the map', 'manifest', 'com.google.android.geo.API_KEY" android:value="the-maps-key"'],
  ['the account for pushes', 'files', /app.google-services\.json/],
  ['source maps for crash reports', 'files', 'sentry.properties'],
  ['the signing team', 'project', /DEVELOPMENT_TEAM = "?TEAM123456"?;/],
  ['the build number on iOS', 'info', '<key>CFBundleVersion</key><string>5001<'],
  ['the build number on Android', 'gradle', /versionCode 5001\s/],
])('only with its key: %s', (_what, file, text) => {
  expect(bare[file]).not.toMatch(text)
  expect(release[file]).toMatch(text)
})

test('the phones tell of every other app that the app asks about', () => {
  const common = ['mailto', 'tel', 'sms', 'webcal']
  const browsers = installableBrowsers.map(({ scheme }) => scheme.split(':')[0])
  const iosSchemes = /LSApplicationQueriesSchemes<\/key><array>(.*?)<\/array>/.exec(bare.info)?.[1]
  for (const scheme of [...common, 'itms-apps', ...browsers, ...schedulingApp.iOSSchemes.map((link) => link.scheme)]) {
    expect(iosSchemes).toContain(`<string>${scheme}</string>`)
  }
  const queries = /<queries>(.*?)<\/queries>/.exec(bare.manifest)?.[1]
  for (const scheme of [...common, 'https', 'http', 'geo', 'market']) {
    expect(queries).toContain(`<action android:name="android.intent.action.VIEW"/><data android:scheme="${scheme}"/>`)
  }
  for (const name of [schedulingApp.androidPackage, 'com.google.android.calendar']) {
    expect(queries).toContain(`<package android:name="${name}"/>`)
  }
})

test('iOS asks only for what the app needs, and in the app’s own words', () => {
  const texts = [...release.info.matchAll(/<key>NS(\w+)UsageDescription<\/key><string>(.*?)</g)]
  const asked = texts.map(([, what]) => what).sort()
  expect(asked).toEqual(['Camera', 'FaceID', 'LocationWhenInUse', 'Microphone', 'PhotoLibrary', 'PhotoLibraryAdd'])
  expect(release.info).not.toContain('$(PRODUCT_NAME) to')
  for (const [, , text] of texts) expect(text).toMatch(/^Kirkway /)
})

test('Android asks only for what the app and its libraries need', () => {
  const libraries = globSync('{*,@*/*}/android/src/main/AndroidManifest.xml', { cwd: packages })
  const manifests = [release.manifest, ...libraries.map((file) => readFileSync(path.join(packages, file), 'utf8'))]
  const entries = manifests.flatMap((manifest) => [
    ...manifest.matchAll(/<uses-permission\s+android:name="android\.permission\.(\w+)"(.*?)>/g),
  ])
  const removed = entries.filter(([, , rest]) => rest?.includes('"remove"')).map(([, name]) => name)
  const wanted = new Set(entries.map(([, name]) => name).filter((name) => !removed.includes(name)))
  expect([...wanted].sort()).toEqual([
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'ACCESS_NETWORK_STATE',
    'ACCESS_WIFI_STATE',
    'CAMERA',
    'DOWNLOAD_WITHOUT_NOTIFICATION',
    'FOREGROUND_SERVICE',
    'FOREGROUND_SERVICE_MEDIA_PLAYBACK',
    'INTERNET',
    'MODIFY_AUDIO_SETTINGS',
    'POST_NOTIFICATIONS',
    'READ_EXTERNAL_STORAGE',
    'RECEIVE_BOOT_COMPLETED',
    'USE_BIOMETRIC',
    'USE_FINGERPRINT',
    'VIBRATE',
    'WAKE_LOCK',
    'WRITE_EXTERNAL_STORAGE',
  ])
})

test.each([
  [{ EXPO_PUBLIC_WEB_DOMAIN: '' }, /: EXPO_PUBLIC_WEB_DOMAIN\.$/],
  [{ EXPO_PUBLIC_OAUTH_CLIENT_ID: '', EXPO_PUBLIC_OAUTH_CLIENT_SECRET: undefined }, /CLIENT_ID, .*CLIENT_SECRET\.$/],
  [{ EXPO_PUBLIC_WEB_DOMAIN: 'app.kirkway.example' }, /two labels/],
  [{ EXPO_PUBLIC_KIRKWAY_TEST: '1' }, /^Unset EXPO_PUBLIC_KIRKWAY_TEST/],
])('there is no release with %j', (change, sentence) => {
  const complete = Object.fromEntries(neededSettings.map((name) => [name, 'kirkway.example']))
  expect(() => requireReleaseSettings(complete)).not.toThrow()
  expect(() => requireReleaseSettings({ ...complete, ...change })).toThrow(sentence)
})
