import { Button, type ButtonProps } from 'brindo'

/** The sheet that it opens stands at the screen: `AttendanceSheet`. */
export const TakeAttendanceButton = (props: ButtonProps) => (
  <Button adjustsFontSizeToFit text="Take attendance" {...props} />
)
