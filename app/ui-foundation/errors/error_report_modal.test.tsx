import { fireEvent, render, screen } from '@testing-library/react-native'
import { Alert } from '@/platform/windows/alert'
import { ErrorReportModal } from './error_report_modal'

test('a report that has nowhere to go is not called sent, and stays as it was typed', async () => {
  const alert = jest.spyOn(Alert, 'alert')
  const onClose = jest.fn()
  await render(<ErrorReportModal show onClose={onClose} />)
  await fireEvent.changeText(screen.getByLabelText('Email'), 'ann@example.com')
  await fireEvent.changeText(screen.getByLabelText(/^Tell us/), 'I was giving')
  await fireEvent.press(screen.getByText('Send'))
  expect(alert.mock.calls).toEqual([['Oops!', 'Your feedback could not be sent.']])
  expect(onClose).not.toHaveBeenCalled()
  expect(screen.getByDisplayValue('I was giving')).toBeOnTheScreen()
})
