import { render, screen } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { FileView } from './file_view'

test('only an iPhone shows a table: an Android would copy it to where other apps can read it', async () => {
  await render(<FileView address="https://example.org/history.csv" path="/cache/history.csv" />)
  const webViews = screen.container.queryAll(({ type }) => String(type).includes('WebView'))
  expect(webViews).toHaveLength(Platform.OS === 'ios' ? 1 : 0)
  expect(screen.queryAllByText('Share this file to open it.')).toHaveLength(Platform.OS === 'ios' ? 0 : 1)
})
