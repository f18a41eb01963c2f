import { Icon, useFontScale } from 'brindo'
import { scheduleStyles } from '../schedule_styles'

const marks = {
  pending: { name: 'general#question-circle', style: scheduleStyles.pendingIcon },
  confirmed: { name: 'general#check', style: scheduleStyles.confirmedIcon },
}

/** Half the height of a tertiary line, and of the icon. */
const [halfLine, halfIcon] = [10, 8]

/** Keeps to the first line of the text beside it, however large that is. */
export function ScheduleMark({ mark }: { mark: keyof typeof marks }) {
  const marginTop = halfLine * useFontScale() - halfIcon
  return <Icon name={marks[mark].name} style={[marks[mark].style, { marginTop }]} />
}
