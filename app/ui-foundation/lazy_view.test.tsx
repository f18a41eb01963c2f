import { render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { ErrorBoundary } from './errors/error_boundary'
import { lazyView } from './lazy_view'

const Groups = ({ title }: { title: string }) => <Text>{title}</Text>
const Failed = () => <Text>Failed</Text>

test('a view that could not be loaded is loaded at the next opening, and from then on shows at once', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  const load = jest.fn(async () => Groups).mockRejectedValueOnce(new Error('No network'))
  const Screen = lazyView(load)
  const open = () =>
    render(
      <ErrorBoundary fallback={Failed}>
        <Screen title="Groups" />
      </ErrorBoundary>,
    )
  const first = await open()
  expect(await screen.findByText('Failed')).toBeOnTheScreen()
  await first.unmount()

  const second = await open()
  expect(await screen.findByText('Groups')).toBeOnTheScreen()
  await second.unmount()

  await open()
  expect(screen.getByText('Groups')).toBeOnTheScreen()
  expect(load).toHaveBeenCalledTimes(2)
})
