import { fireEvent, render, screen } from '@testing-library/react-native'
import { SessionContext } from '@/core-services/session/session_context'
import * as links from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'
import { NotFound, type NotFoundProps } from './not_found'

jest.mock('@/platform/navigation/links')
const opened = jest.mocked(links.openURL)
jest.mocked(links.canOpenURL).mockResolvedValue(true)

function renderFor(contactEmail: string | null, props: NotFoundProps = {}) {
  const currentOrganization = {
    type: 'Organization',
    id: '1',
    attributes: { name: 'Grace Church', contact_email: contactEmail },
  }
  const nobody = { currentPerson: null, currentCampus: null, lastCampus: null, lastOrganization: null }
  return render(
    <SessionContext value={{ ...nobody, currentOrganization, switchingSession: false }}>
      <NotFound {...props} />
    </SessionContext>,
  )
}

test.each<[NotFoundProps, string]>([
  [
    { type: 'EVENT', identifier: 42 },
    'subject=Event%20not%20found&body=The%20was%20an%20error%20trying%20to%20open%20this%20EVENT:%2042',
  ],
  [{}, 'subject=Page%20not%20found&body=The%20was%20an%20error%20trying%20to%20open%20this%20page:%20'],
])('%j is reported to the church', async (props, query) => {
  await renderFor('hello@grace.example', props)
  await fireEvent.press(screen.getByText('Contact us'))
  expect(opened).toHaveBeenLastCalledWith(`mailto:hello@grace.example?${query}`)
})

test('when no mail can be opened, the person learns the address', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation()
  opened.mockRejectedValueOnce(new Error('no mail app'))
  await renderFor('hello@grace.example')
  await fireEvent.press(screen.getByText('hello@grace.example'))
  expect(alert).toHaveBeenCalledWith(
    'Oops!',
    'There was a problem opening up your email client. Email address: hello@grace.example',
  )
})

test('a church without an address is named instead', async () => {
  await renderFor(null)
  expect(screen.getByText(/please reach out to Grace Church\.$/)).toBeOnTheScreen()
  expect(screen.queryByRole('button')).toBeNull()
})
