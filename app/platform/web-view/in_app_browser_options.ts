/** How the browser looks on Android. */
export interface InAppBrowserOptions {
  showTitle?: boolean
  /** The toolbar gives way when the page scrolls. */
  enableBarCollapsing?: boolean
  enableDefaultShareMenuItem?: boolean
  showInRecents?: boolean
}
