import { fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { PdfView } from './pdf_view'

const viewers = () => screen.container.queryAll(({ type }) => type === 'Pdf')
const follow = jest.fn()
const view = (address: string) => (
  <PdfView address={address} fileName="../a.pdf" renderLoading={() => <View />} onPressLink={follow} />
)

test('a phone checks certificates, keeps the copy in its folder, and ends the loader after a failure', async () => {
  await render(view('https://example.org/1'))
  const [viewer] = viewers()
  expect(viewer?.props).toMatchObject({ trustAllCerts: false, source: { cacheFileName: '.._a.pdf' } })
  if (viewer) await fireEvent(viewer, 'error')
  expect(viewers()).toHaveLength(0)
  await screen.rerender(view('https://example.org/2'))
  expect(viewers()).toHaveLength(1)
})

test('a link in a document is followed', async () => {
  await render(view('https://example.org/1'))
  const [viewer] = viewers()
  if (viewer) await fireEvent(viewer, 'pressLink', 'https://grace.example/')
  expect(follow).toHaveBeenCalledWith('https://grace.example/')
})
