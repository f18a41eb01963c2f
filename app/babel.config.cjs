const runAtOnce = require('./first_modules.cjs')

/** Mends a library while it is built. */
const inLibrary = (name, visitor) => () => ({
  visitor: {
    Program(program, { filename }) {
      if (filename?.includes(name)) program.traverse(visitor)
    },
  },
})

const plugins = [
  // React Native's `fetch` hands over each answer by a timer, and Android stops those while the app is put away.
  inLibrary('whatwg-fetch', {
    Identifier({ node }) {
      if (node.name === 'setTimeout') node.name = 'queueMicrotask'
    },
  }),
  // Around Android's choices lies a button without a name, which cancels. TalkBack would begin there.
  inLibrary('react-native-action-sheet', {
    StringLiteral({ node }) {
      if (node.value === 'yes') node.value = 'no'
    },
  }),
]

module.exports = (api) => {
  api.cache(true)
  // Default imports wait for their first use, as the others do. Test libraries count on running at once.
  const native = process.env.NODE_ENV === 'test' ? {} : { lazyImports: (name) => !runAtOnce.includes(name) }
  return { presets: [['babel-preset-expo', { native }]], plugins }
}
