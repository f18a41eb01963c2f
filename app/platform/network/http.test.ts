import { createServer, type RequestListener, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { httpFetch } from './http'

let server: Server | undefined

async function serve(answer: RequestListener) {
  server = createServer(answer)
  await new Promise<void>((resolve) => server?.listen(0, '127.0.0.1', resolve))
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
}

afterEach(() => {
  server?.closeAllConnections()
  server?.close()
})

const lostConnection = new TypeError('Network request failed')

test('an answer comes whole, whatever its status', async () => {
  const address = await serve((_request, response) => response.writeHead(503).end('{"errors":[]}'))
  const response = await httpFetch(address)
  expect([response.status, await response.json()]).toEqual([503, { errors: [] }])
})

test('a connection that is refused, cut before the answer or cut within it reads the same', async () => {
  const address = await serve((request, response) => {
    if (request.url === '/within') response.writeHead(200, { 'content-length': 100 }).write('{"data":')
    setTimeout(() => request.socket.destroy(), 20)
  })
  await expect(httpFetch(address)).rejects.toEqual(lostConnection)
  await expect(httpFetch(`${address}within`)).rejects.toEqual(lostConnection)
  await expect(httpFetch('http://127.0.0.1:1/')).rejects.toEqual(lostConnection)
})

test('a cancelled request is no lost connection', async () => {
  const address = await serve(() => undefined)
  await expect(httpFetch(address, { signal: AbortSignal.timeout(20) })).rejects.toMatchObject({ name: 'TimeoutError' })
})
