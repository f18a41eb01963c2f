import type { BrowserContextOptions } from '@playwright/test'

const userAgents = {
  ios: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1',
  android:
    'Mozilla/5.0 (Linux; Android 15; Pixel 9) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/138.0.0.0 Mobile Safari/537.36',
}

/** A browser that passes for a phone: the app takes its look and rules from it. */
export function phoneContext({ android = false, dark = false, width = 390 }): BrowserContextOptions {
  return {
    userAgent: android ? userAgents.android : userAgents.ios,
    colorScheme: dark ? 'dark' : 'light',
    viewport: { width, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'en-US',
  }
}
