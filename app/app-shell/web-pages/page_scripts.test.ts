import { defaultInjectedJavascript } from './page_scripts'

interface PageNode {
  nodeName: string
  getAttribute?: (name: string) => string | null
  parentNode?: PageNode
}

const link = (href: string | null, parentNode?: PageNode): PageNode => ({
  nodeName: 'A',
  getAttribute: () => href,
  ...(parentNode && { parentNode }),
})
const inside = (parentNode: PageNode): PageNode => ({ nodeName: 'SPAN', parentNode })

/** Runs the script in a page of nothing but its body, and taps on a node. */
function tapIn(script: string, target: PageNode) {
  const messages: unknown[] = []
  let onClick = (_event: object) => {}
  const body = { style: {}, setAttribute() {} }
  const document = {
    body,
    readyState: 'loading',
    querySelector: () => null,
    addEventListener: (_name: string, listener: typeof onClick) => (onClick = listener),
  }
  const window = {
    console,
    location: { href: 'https://grace.kirkway.localhost/' },
    addEventListener() {},
    ReactNativeWebView: { postMessage: (text: string) => messages.push(JSON.parse(text)) },
  }
  new Function('window', 'document', script)(window, document)
  messages.splice(0)
  let isLeftToPage = true
  onClick({ target, preventDefault: () => (isLeftToPage = false) })
  return { messages, isLeftToPage }
}

const internalPaths = ['/registrations']

test.each([
  ['a link', link('/groups'), [{ type: 'visit', url: '/groups' }], false],
  ['what lies in a link', inside(link('/groups')), [{ type: 'visit', url: '/groups' }], false],
  ["a link of the page's own", link('/registrations/7'), [{ type: 'internal', url: '/registrations/7' }], true],
  [
    'the same as a whole address',
    link('https://grace.kirkway.localhost/registrations/7'),
    [{ type: 'visit', url: 'https://grace.kirkway.localhost/registrations/7' }],
    false,
  ],
  ['an anchor without a target in a link', link(null, link('/groups')), [{ type: 'visit', url: '/groups' }], false],
  ['a place in the page', link('#times'), [], true],
  ['anything else', inside({ nodeName: 'BODY' }), [], true],
])('a tap on %s', (_name, target, messages, isLeftToPage) => {
  expect(tapIn(defaultInjectedJavascript([], internalPaths), target)).toEqual({ messages, isLeftToPage })
})
