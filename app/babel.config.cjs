// Imported, they run at once: everything counts on the globals that they set up.
const runAtOnce = require('./first_modules.cjs')

module.exports = (api) => {
  api.cache(true)
  // Default imports wait for their first use, as the others do.
  return { presets: [['babel-preset-expo', { native: { lazyImports: (name) => !runAtOnce.includes(name) } }]] }
}
