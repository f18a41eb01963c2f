import type { Tokens } from 'brindo/theme-context'
import { deviceInfo } from '@/platform/device/device_info'
import { operatingSystem } from '@/platform/device/operating_system'

/**
 * Runs once in every page. `setups` are further scripts. Links to `internalPaths` are left to the page. What the app puts
 * in is JSON, so that no value can end its own text.
 */
export const defaultInjectedJavascript = (
  setups: readonly string[],
  internalPaths: readonly string[] = [],
): string => `(function () {
  if (!document.body) return true;
  const post = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));

  const fields = ['input:not([type=hidden]):not([type=submit])', 'select', 'textarea'];
  const hasForm = () => !!document.querySelector(fields.map((field) => 'form[method=post] ' + field).join());
  const begin = () => post({ type: 'begun', url: window.location.href, hasForm: hasForm() });
  begin();
  // iPhones keep a page for the way back, and then run no scripts anew.
  window.addEventListener('pageshow', (event) => event.persisted && begin());

  // The app has given the body a colour, so that nothing flashes while the page is drawn.
  const clearBackground = () => setTimeout(() => { document.body.style.backgroundColor = '' }, 100);
  if (document.readyState === 'complete') clearBackground();
  else window.addEventListener('load', clearBackground);

  const internalPaths = ${JSON.stringify(internalPaths)};
  document.addEventListener('click', (event) => {
    for (let node = event.target; node; node = node.parentNode) {
      const url = node.nodeName.toLowerCase() === 'a' && node.getAttribute('href');
      if (!url) continue;
      // A place in the same page.
      if (/^#./.test(url)) return;
      const isInternal = internalPaths.some((path) => url.startsWith(path));
      if (!isInternal) event.preventDefault();
      post({ type: isInternal ? 'internal' : 'visit', url });
      return;
    }
  }, true);

  // Not a search, which is soon typed again.
  let hasTyped = false;
  const setHasTyped = (value) => {
    hasTyped = value;
    post({ type: 'typing', hasTyped });
  };
  window.addEventListener('input', ({ target }) => {
    if (!hasTyped && target.form && target.form.method === 'post') setHasTyped(true);
  });

  // Last of all, when no script of the page has kept the form to itself.
  window.addEventListener('submit', (event) => {
    setHasTyped(false);
    if (event.target.method === 'post' && !event.defaultPrevented) post({ type: 'formSent' });
  });

  document.body.setAttribute('data-kwa-platform', ${JSON.stringify(operatingSystem)});

  const relay = (type) => (log, ...rest) => {
    try {
      post({ type: 'KWWConsole', content: { type, log, rest } });
    } catch {
      // Some things can't be written as text.
    }
  };
  const methods = ['log', 'debug', 'info', 'warn', 'error'].map((type) => [type, relay(type)]);
  window.console = Object.assign(Object.create(window.console), Object.fromEntries(methods));

  window.kwaVersion = ${JSON.stringify(deviceInfo.appVersion)};
  ${setups.filter(Boolean).join(';\n')};
  return true;
})()`

interface Surroundings {
  theme: Pick<Tokens, 'name' | 'surface0' | 'brand' | 'buttonStart' | 'buttonEnd'>
  isFocused: boolean
  /** Of the screen that shows the page. */
  script?: string | undefined
}

/** Tells the page what it should look like, and whether it is in front. */
export function surroundingsScript({ theme, isFocused, script = '' }: Surroundings): string {
  const colors = {
    '--color-brand-light': theme.brand,
    '--color-brand-dark': theme.brand,
    '--color-brand-gradient-start': theme.buttonStart,
    '--color-brand-gradient-end': theme.buttonEnd,
  }
  return `(function () {
  if (!document.body) return true;
  if (window.setIsFocused) window.setIsFocused(${isFocused});
  if (window.setForceTheme) window.setForceTheme(${JSON.stringify(theme.name === 'dark' ? 'dark-low' : '')});
  document.body.style.backgroundColor = ${JSON.stringify(theme.surface0)};
  for (const [name, color] of Object.entries(${JSON.stringify(colors)})) document.body.style.setProperty(name, color);
  ${script}
  return true;
})()`
}
