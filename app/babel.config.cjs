const runAtOnce = require('./first_modules.cjs')

module.exports = (api) => {
  api.cache(true)
  // Default imports wait for their first use, as the others do. Test libraries count on running at once.
  const native = process.env.NODE_ENV === 'test' ? {} : { lazyImports: (name) => !runAtOnce.includes(name) }
  return { presets: [['babel-preset-expo', { native }]] }
}
