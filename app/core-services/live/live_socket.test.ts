import { LiveSocket } from './live_socket'

test('a socket opens when there is time for it, and not at all once it is closed', () => {
  jest.useFakeTimers()
  // It is no address, so nothing is connected.
  const [kept, closed] = [jest.fn(() => ''), jest.fn(() => '')]
  const socket = new LiveSocket({ address: kept, onMessage() {} })
  new LiveSocket({ address: closed, onMessage() {} }).close()
  expect(kept).not.toHaveBeenCalled()
  jest.runOnlyPendingTimers()
  expect(kept).toHaveBeenCalledTimes(1)
  expect(closed).not.toHaveBeenCalled()
  socket.close()
})
