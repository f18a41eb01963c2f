import { NavigationContainer, NavigationRouteContext } from '@react-navigation/native'
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import type { ScreenOptions } from '@/app-shell/header_options'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { usePageHeader } from './page_header'
import { PAGE_FORBIDDEN, type PageValue, type PublishedPage } from './published_page'

const page = (attributes: PublishedPage['attributes']): PublishedPage => ({ type: 'Page', id: '1', attributes })

async function headerFor(shown: PageValue, { hasPicture = false, canGoBack = false } = {}) {
  let options: ScreenOptions = {}
  const goBack = jest.fn()
  const setOptions = (changes: ScreenOptions) => {
    options = { ...options, ...changes }
  }
  const getState = () => ({ routes: [{ key: 'home' }, { key: 'page' }] })
  const navigation = { canGoBack: () => canGoBack, getState, goBack, setOptions } as unknown as AppNavigation
  function Screen() {
    usePageHeader(navigation, shown, hasPicture)
    return null
  }
  await render(
    <NavigationRouteContext value={{ key: 'page', name: 'CustomPage' }}>
      <Screen />
    </NavigationRouteContext>,
  )
  return { options, goBack }
}

test.each<{ what: string; shown: PageValue; hasPicture?: boolean; header: ScreenOptions }>([
  { what: 'a page', shown: page({ title: 'About us' }), header: { headerShown: true, title: 'About us' } },
  { what: 'a closed page', shown: PAGE_FORBIDDEN, header: { headerShown: true } },
  { what: 'a page with a picture', shown: page({ title: 'Visit' }), hasPicture: true, header: { headerShown: false } },
  { what: 'a page that sends on', shown: page({ title: 'Old', redirect_uri: '/groups' }), header: {} },
])('the header above $what', async ({ shown, hasPicture, header }) => {
  const { options } = await headerFor(shown, { hasPicture })
  const { headerBackground: _, ...rest } = options
  expect(rest).toEqual(header)
})

test('on an iPhone a page above another one has a way back', async () => {
  const { options, goBack } = await headerFor(page({ title: 'About us' }), { canGoBack: true })
  await render(<NavigationContainer>{options.headerLeft?.({})}</NavigationContainer>)
  await fireEvent.press(screen.getByRole('button'))
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1))
})
