// The network of an app that runs as a phone. The service has a process of its own, since this one lacks what phones lack.
import { spawn } from 'node:child_process'
import { request } from 'node:http'
import path from 'node:path'
import { DeviceEventEmitter, NativeModules } from 'react-native'
import type { Control } from 'stand-in/src/control/control.ts'

/** React Native's, which knows less than a browser's. */
const {
  Headers: PhoneHeaders,
  Request: PhoneRequest,
  Response: PhoneResponse,
}: typeof globalThis = require('whatwg-fetch')

export const traffic = { running: 0, begun: 0 }

/** Node doesn't find the names under "localhost", so every request goes to this machine and names its host. */
function phoneFetch(address: string, { method = 'GET', headers, body, signal }: RequestInit = {}): Promise<Response> {
  const { host, port, pathname, search } = new URL(address)
  traffic.begun++
  traffic.running++
  return new Promise<Response>((resolve, reject) => {
    if (!port) throw new TypeError('Network request failed')
    const fields = { ...Object.fromEntries(new PhoneHeaders(headers)), host }
    const sent = request({ host: '127.0.0.1', port, method, path: pathname + search, headers: fields, agent: false })
    signal?.addEventListener('abort', () => sent.destroy(new DOMException('Aborted', 'AbortError')))
    sent.on('error', reject)
    sent.on('response', (answer) => {
      const init = { status: answer.statusCode ?? 0, headers: answer.headers as Record<string, string>, url: address }
      answer.toArray().then((parts) => resolve(new PhoneResponse(Buffer.concat(parts).toString(), init)), reject)
    })
    sent.end(body?.toString())
  }).finally(() => traffic.running--)
}

/** The system's side of an `XMLHttpRequest`, by which Android's app asks. */
async function answerRequest(
  method: string,
  address: string,
  id: number,
  fields: [string, string][],
  { string = null },
) {
  const tell = (event: string, ...told: unknown[]) => DeviceEventEmitter.emit(event, [id, ...told])
  try {
    const answer = await phoneFetch(address, { method, headers: Object.fromEntries(fields), body: string })
    tell('didReceiveNetworkResponse', answer.status, Object.fromEntries(answer.headers), address)
    tell('didReceiveNetworkData', await answer.text())
    tell('didCompleteNetworkResponse', '', false)
  } catch {
    tell('didCompleteNetworkResponse', 'No answer', false)
  }
}

/** It never opens. */
class SilentSocket {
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
  NativeModules.Networking.sendRequest = answerRequest
  Object.assign(globalThis, {
    fetch: phoneFetch,
    Headers: PhoneHeaders,
    Request: PhoneRequest,
    Response: PhoneResponse,
    XMLHttpRequest: require('react-native/Libraries/Network/XMLHttpRequest').default,
    WebSocket: SilentSocket,
  })
  return {
    async control(operation, ...[argument]) {
      const post = { method: 'POST', body: JSON.stringify(argument ?? {}) }
      return (await phoneFetch(`http://api.kirkway.localhost:${port}/control/${operation}`, post)).json()
    },
    close: () => service.kill(),
  }
}
