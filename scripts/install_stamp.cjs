// Tells whether the packages are those that the lock file names. npm runs this file after each installation, whoever
// has begun it. Plain JavaScript for old Nodes, like run.cjs.
const { createHash } = require('node:crypto')
const fs = require('node:fs')
const path = require('node:path')

const root = path.join(__dirname, '..')
const stampFile = path.join(root, 'node_modules', '.install-stamp')

function wantedStamp() {
  const lock = fs.readFileSync(path.join(root, 'package-lock.json'))
  return createHash('sha256').update(lock).update(`${process.platform}-${process.arch}`).digest('hex')
}

function isInstalled() {
  try {
    return fs.readFileSync(stampFile, 'utf8') === wantedStamp()
  } catch {
    return false
  }
}

const stampInstallation = () => fs.writeFileSync(stampFile, wantedStamp())

module.exports = { isInstalled, stampInstallation }

if (require.main === module) stampInstallation()
