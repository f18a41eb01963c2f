import { Heading, Icon, space, Text } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { scheduleStyles } from '../schedule_styles'

export const SectionHeader = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.header}>
    <Heading level={2}>{title}</Heading>
    {children}
  </View>
)

const marks = {
  pending: { name: 'general#question-circle', style: scheduleStyles.pendingIcon },
  confirmed: { name: 'general#check', style: scheduleStyles.confirmedIcon },
  blockout: { name: 'general#thick-x', style: scheduleStyles.blockoutIcon },
}

interface MarkedLineProps {
  mark: keyof typeof marks
  text: string
  footnote?: string
}

export const MarkedLine = ({ mark, text, footnote }: MarkedLineProps) => (
  <View style={styles.line}>
    <Icon name={marks[mark].name} style={[marks[mark].style, styles.icon]} />
    <View style={styles.texts}>
      <Text tertiary>{text}</Text>
      {!!footnote && <Text footnote>{footnote}</Text>}
    </View>
  </View>
)

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: space(3),
  },
  line: { flexDirection: 'row', alignItems: 'flex-start', marginTop: space(0.5) },
  icon: { marginTop: 3 },
  texts: { flex: 1 },
})
