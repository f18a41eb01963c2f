// The windows of a phone: sheets, loaders, screens that slide up, and the phone's own. What people would see go wrong is
// told by `console.error`.
//
// An iPhone's lie one above the other. Each bears one, and React Native asks only once:
// - What comes beside another, or before that one has slid away, never shows, and reports nothing.
// - What is to go below another stays, empty, for good: only the upper one goes.
// - The end of the others is reported when they have slid away.
// Alerts and covers are in nobody's way. Android's windows are dialogs: the latest lies on top, each goes alone, and
// nobody hears of it.
const React = require('react')
const { DeviceEventEmitter, Platform } = require('react-native')

const SLIDING = 400
const app = { name: 'The app' }

const topOf = (window) => (window.above ? topOf(window.above) : window)

/** Whether it has come. */
function present(window, below) {
  const { above } = below
  if (above && Platform.OS === 'ios') {
    console.error(`${window.name} never comes: ${above.name} ${above.isLeaving ? 'still slides away' : 'is there'}.`)
    return false
  }
  Object.assign(window, { below, above, isLeaving: false })
  if (above) above.below = window
  below.above = window
  return true
}

function remove(window) {
  const { below, isScreen } = window
  const above = isScreen ? undefined : window.above
  below.above = above
  if (above) above.below = below
  window.below = undefined
  for (const run of below.waiting?.splice(0) ?? []) run()
}

function dismiss(window, onGone = () => {}) {
  if (!window.below || window.isLeaving) return
  if (window.above && !window.isScreen && Platform.OS === 'ios') {
    console.error(`${window.name} stays, empty, for good: it was to go below ${window.above.name}.`)
    dismiss(window.above, onGone)
    return
  }
  const end = () => {
    remove(window)
    onGone()
  }
  // A screen takes along what lies above it.
  for (let gone = window; gone; gone = window.isScreen && gone.above) gone.isLeaving = true
  if (window.isSliding && Platform.OS === 'ios') setTimeout(end, SLIDING)
  else end()
}

/** Screens wait for a window that goes, but sweep away one that is there, whose owner never hears of it. */
function presentScreen(screen, layer) {
  if (!screen.isWanted) return
  let below = layer
  while (below.above?.isWanted) below = below.above
  const { above } = below
  if (!above) {
    present(screen, below)
    return
  }
  if (!above.isLeaving) console.error(`${above.name} is swept away by ${screen.name}.`)
  below.waiting = [...(below.waiting ?? []), () => presentScreen(screen, layer)]
  dismiss(above)
}

/**
 * The camera, a share sheet, Apple Pay…, above all that is open. Call what it returns when it begins to slide away: most
 * have answered the app by then.
 */
function openSystemWindow(name, { putsAppAside = false } = {}) {
  const window = { name, isSliding: true }
  const top = topOf(app)
  const tell = (app_state) => putsAppAside && DeviceEventEmitter.emit('appStateDidChange', { app_state })
  if (present(window, top.isLeaving ? top.below : top)) tell('inactive')
  return (onGone) =>
    dismiss(window, () => {
      tell('active')
      onGone?.()
    })
}

/** An iPhone's pull downwards, or Android's back gesture: what lies on top is asked to close. */
const leaveTopWindow = () => topOf(app).onRequestClose?.()

const Layer = React.createContext(app)
const frames = /^(Modal|PlatformModal|SafeAreaModal|Sheet|Wrapper)$/

/** After the component that opens it. */
function nameOfOwner() {
  const owners = [...(React.captureOwnerStack() ?? '').matchAll(/at (\w+)/g)].map(([, name]) => name)
  return owners.find((name) => !frames.test(name)) ?? 'A window'
}

/** Takes the place of the view in which React Native's `Modal` ends. */
function ModalHost({ visible, onShow, onDismiss, children, ...props }) {
  const below = React.useContext(Layer)
  const [window] = React.useState({ name: nameOfOwner() })
  const [hasCome, setHasCome] = React.useState(false)
  React.useEffect(() => {
    Object.assign(window, { isSliding: props.animationType !== 'none', onRequestClose: props.onRequestClose })
  })
  React.useEffect(() => {
    if (!visible) return undefined
    const comes = present(window, below)
    setHasCome(comes)
    if (comes) onShow?.()
    return () => dismiss(window, Platform.OS === 'ios' ? onDismiss : undefined)
  }, [visible])
  return hasCome && React.createElement('ModalHost', props, React.createElement(Layer, { value: window }, children))
}

/** Makes windows of the navigation's screens that slide up. */
const withWindows = (ScreenStackItem) =>
  function WindowedScreen(props) {
    const isWindow = Platform.OS === 'ios' && (props.stackPresentation ?? 'push') !== 'push'
    const layer = React.useContext(Layer)
    const [screen] = React.useState({ name: props.screenId?.replace(/-.*/, ''), isScreen: true, isSliding: true })
    React.useEffect(() => {
      if (!isWindow) return undefined
      screen.isWanted = true
      presentScreen(screen, layer)
      return () => {
        screen.isWanted = false
        dismiss(screen)
      }
    }, [isWindow])
    return React.createElement(Layer, { value: isWindow ? screen : layer }, React.createElement(ScreenStackItem, props))
  }

module.exports = { ModalHost, withWindows, openSystemWindow, leaveTopWindow }
