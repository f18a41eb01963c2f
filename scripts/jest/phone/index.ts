// Makes Node as much like a phone as it can be: each file holds one side of it, and names the source that proves it. In a
// test, `testPhone.lock()` locks it.
import './engine'
import './libraries'
import './network'
import { alerts } from './alerts'
import * as life from './life'
import * as storage from './storage'
import { choices, leaveTopWindow, openSystemWindow, slideFor } from './windows'

/** The system has ended the app, and it begins anew: every module with it. What was stored is still there. */
function beginAnew() {
  life.end()
  jest.resetModules()
  require('.')
}

const phone = { ...life, ...storage, alerts, choices, leaveTopWindow, openSystemWindow, slideFor, beginAnew }

declare global {
  var testPhone: typeof phone
}
if (!globalThis.testPhone) afterAll(() => testPhone.end())
globalThis.testPhone = phone
