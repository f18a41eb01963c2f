// The network of an app that runs as a phone. The service has a process of its own, since this one lacks what phones lack.
import { spawn } from 'node:child_process'
import { request } from 'node:http'
import path from 'node:path'
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native'
import type { Control } from 'stand-in/src/control/control.ts'

export const traffic = { running: 0, begun: 0 }

interface Question {
  method: string
  headers?: Record<string, string>
  body?: string | null | undefined
}

interface Answer {
  status: number
  headers: Record<string, string>
  text: string
}

/** Node doesn't find the names under "localhost", so every request goes to this machine and names its host. */
function ask(address: string, { method, headers, body }: Question): Promise<Answer> {
  const { host, port, pathname, search } = new URL(address)
  traffic.begun++
  traffic.running++
  return new Promise<Answer>((resolve, reject) => {
    if (!port) throw new TypeError('Network request failed')
    const fields = { ...headers, host }
    const sent = request({ host: '127.0.0.1', port, method, path: pathname + search, headers: fields, agent: false })
    sent.on('error', reject)
    sent.on('response', async (answer) => {
      const parts = await answer.toArray()
      const text = Buffer.concat(parts).toString()
      resolve({ status: answer.statusCode ?? 0, headers: answer.headers as Record<string, string>, text })
    })
    sent.end(body)
  }).finally(() => traffic.running--)
}

/** The system's side of React Native's requests. */
async function answerRequest(id: number, address: string, question: Question) {
  // The last answers come when the tests have ended.
  const tell = (event: string, ...told: unknown[]) =>
    process.env['EXPO_PUBLIC_STAND_IN_PORT'] && DeviceEventEmitter.emit(event, [id, ...told])
  try {
    const { status, headers, text } = await ask(address, question)
    tell('didReceiveNetworkResponse', status, headers, address)
    tell('didReceiveNetworkData', text)
    tell('didCompleteNetworkResponse', '', false)
  } catch {
    tell('didCompleteNetworkResponse', 'No answer', false)
  }
}

interface IPhoneRequest {
  method: string
  url: string
  headers: Record<string, string>
  data: { string?: string }
}

let lastId = 0
const sendRequest = {
  ios({ url, data, ...question }: IPhoneRequest, tellId: (id: number) => void) {
    lastId += 1
    tellId(lastId)
    answerRequest(lastId, url, { ...question, body: data.string })
  },
  android(method: string, address: string, id: number, headers: [string, string][], data: { string?: string }) {
    answerRequest(id, address, { method, headers: Object.fromEntries(headers), body: data.string })
  },
}

/** It never opens. */
class SilentSocket {
  static readonly OPEN = 1
  readyState = 0
  addEventListener() {}
  removeEventListener() {}
  send() {}
  close() {}
}

type RemoteControl = <Name extends keyof Control>(
  operation: Name,
  ...argument: Parameters<Control[Name]>
) => Promise<ReturnType<Control[Name]>>

/** Once in each life of the app, before anything of it is loaded. */
export function connectPhone(): void {
  NativeModules['Networking'].sendRequest = sendRequest[Platform.OS as 'ios']
  // React Native's own, which know less than a browser's.
  const { fetch, Headers, Request, Response } = require('whatwg-fetch')
  const XMLHttpRequest = require('react-native/Libraries/Network/XMLHttpRequest').default
  // Texts only: what `fetch` asks for depends on the engine.
  Object.defineProperty(XMLHttpRequest.prototype, 'responseType', { get: () => 'text', set() {} })
  Object.assign(globalThis, { fetch, Headers, Request, Response, XMLHttpRequest, WebSocket: SilentSocket })
}

/** Call it before anything of the app is loaded. */
export async function connectPhoneToService(scenario: string): Promise<{ control: RemoteControl; close(): void }> {
  const main = path.join(__dirname, '../../../stand-in/src/main.ts')
  const service = spawn(process.execPath, [main, '--port', '0', '--scenario', scenario], {
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const port = await new Promise<string>((resolve, reject) => {
    service.on('exit', () => reject(new Error('The stand-in service has ended.')))
    service.stdout.on('data', (text) => {
      const [, found] = /localhost:(\d+)/.exec(String(text)) ?? []
      if (found) resolve(found)
    })
  })
  process.env.EXPO_PUBLIC_STAND_IN_PORT = port
  connectPhone()
  return {
    async control(operation, ...[argument]) {
      const post = { method: 'POST', body: JSON.stringify(argument ?? {}) }
      return JSON.parse((await ask(`http://api.kirkway.localhost:${port}/control/${operation}`, post)).text)
    },
    close() {
      delete process.env['EXPO_PUBLIC_STAND_IN_PORT']
      service.kill()
    },
  }
}
