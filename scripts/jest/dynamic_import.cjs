// jest's sandbox knows no `import()`: there it becomes a `require` that a promise waits for.
module.exports = ({ template }) => {
  const requireLater = template.expression('Promise.resolve().then(() => require(MODULE))')
  return {
    visitor: {
      CallExpression(path) {
        if (path.get('callee').isImport()) path.replaceWith(requireLater({ MODULE: path.node.arguments[0] }))
      },
      ImportExpression(path) {
        path.replaceWith(requireLater({ MODULE: path.node.source }))
      },
    },
  }
}
