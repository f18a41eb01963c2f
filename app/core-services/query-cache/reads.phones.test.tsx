import { render, screen, waitFor } from '@testing-library/react-native'
import { Suspense, useEffect, useState } from 'react'
import { Text } from 'react-native'
import { useRead } from './reads'

test('parts that have begun to wait at different moments are left in peace until their answers come', async () => {
  const answers: Record<string, (answer: string) => void> = {}
  const tries = jest.fn()
  function Answer({ name }: { name: string }) {
    tries()
    const ask = () => new Promise<string>((resolve) => Object.assign(answers, { [name]: resolve }))
    return <Text>{useRead({ key: [name], function: ask }).data}</Text>
  }
  function Part({ name, after }: { name: string; after: number }) {
    const [isThere, setIsThere] = useState(false)
    useEffect(() => void setTimeout(setIsThere, after, true), [after])
    return <Suspense>{isThere && <Answer name={name} />}</Suspense>
  }
  // As in the app, nobody waits here until React has nothing left to do.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false })
  render(
    <>
      <Part name="group" after={0} />
      <Part name="event" after={50} />
      <Part name="notes" after={100} />
    </>,
  )
  await waitFor(() => expect(Object.keys(answers)).toHaveLength(3), { timeout: 5000 })
  await new Promise((resolve) => setTimeout(resolve, 500))
  expect(tries.mock.calls.length).toBeLessThan(30)
  for (const [name, answer] of Object.entries(answers)) answer(`The ${name}`)
  for (const name of ['group', 'event', 'notes']) await screen.findByText(`The ${name}`)
})

test('what is held shows at once, though the answer to another choice is still on its way', async () => {
  let choose = (_name: string) => {}
  function Answer({ name }: { name: string }) {
    const ask = () => (name === 'first name' ? Promise.resolve('Ann, Ben') : new Promise<string>(() => {}))
    return <Text>{useRead({ key: ['sorted by', name], function: ask }).data}</Text>
  }
  function Members() {
    const [name, setName] = useState('first name')
    choose = setName
    return (
      <Suspense fallback={<Text>Loading</Text>}>
        <Answer name={name} />
      </Suspense>
    )
  }
  await render(<Members />)
  await screen.findByText('Ann, Ben')
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false })
  choose('last name')
  await screen.findByText('Loading')
  choose('first name')
  await waitFor(() => expect(screen.queryByText('Loading')).toBeNull())
})
