import { createServer } from 'node:net'

/** The port of the service and of the app that it serves. */
export function servicePort(): number {
  const wanted = process.env.KIRKWAY_PORT
  if (!wanted) return 4100
  const port = Number(wanted)
  if (!Number.isInteger(port) || port < 1 || port > 65535) throw new Error(`KIRKWAY_PORT is no port number: ${wanted}`)
  return port
}

/** The service would say the same, but only after the app has been built. */
export function requireFreePort(port: number): Promise<number> {
  return new Promise((resolve, reject) => {
    const server = createServer()
    server.once('error', () =>
      reject(new Error(`Port ${port} is taken. End what uses it, or choose another one: KIRKWAY_PORT=4200 npm start`)),
    )
    server.listen(port, () => server.close(() => resolve(port)))
  })
}
