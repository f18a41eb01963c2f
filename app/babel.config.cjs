const runAtOnce = require('./first_modules.cjs')

/** React Native's `fetch` hands over each answer by a timer, and Android stops those while the app is put away. */
const fetchWithoutTimers = () => ({
  visitor: {
    Program(program, { filename }) {
      if (!filename?.includes('whatwg-fetch')) return
      program.traverse({
        Identifier({ node }) {
          if (node.name === 'setTimeout') node.name = 'queueMicrotask'
        },
      })
    },
  },
})

module.exports = (api) => {
  api.cache(true)
  // Default imports wait for their first use, as the others do. Test libraries count on running at once.
  const native = process.env.NODE_ENV === 'test' ? {} : { lazyImports: (name) => !runAtOnce.includes(name) }
  return { presets: [['babel-preset-expo', { native }]], plugins: [fetchWithoutTimers] }
}
