// Makes Node as much like a phone as it can be: each file holds one side of it, and names the source that proves it. In a
// test, `testPhone.lock()` locks it.
import './engine'
import './libraries'
import './network'
import { alerts } from './alerts'
import { cover, lock, uncover, unlock } from './life'
import { refuseSecrets } from './storage'
import { choices, leaveTopWindow, openSystemWindow } from './windows'

const phone = {
  lock,
  unlock,
  cover,
  uncover,
  alerts,
  choices,
  leaveTopWindow,
  openSystemWindow,
  refuseSecrets,
}

declare global {
  var testPhone: typeof phone
}
globalThis.testPhone = phone
