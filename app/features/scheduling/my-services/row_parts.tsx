import { Heading, space, Text } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScheduleMark, type ScheduleMarkName } from '../schedule_mark'

export const SectionHeader = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.header}>
    <Heading level={2}>{title}</Heading>
    {children}
  </View>
)

interface MarkedLineProps {
  mark: ScheduleMarkName
  text: string
  footnote?: string
}

export const MarkedLine = ({ mark, text, footnote }: MarkedLineProps) => (
  <View style={styles.line}>
    <ScheduleMark mark={mark} />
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
  texts: { flex: 1 },
})
