/** Puts code of ours after a line of the native template, once. Fails when a newer template no longer has that line. */
module.exports = function addAfter(file, line, code) {
  const { contents } = file.modResults
  if (contents.includes(code)) return
  if (!contents.includes(line)) throw new Error(`The native template has no "${line}" any more, which ours follows.`)
  file.modResults.contents = contents.replace(line, () => `${line}${code}`)
}
