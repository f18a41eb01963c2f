import { Heading, platformMargin, space, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SpokenIcon } from '@/ui-foundation/spoken_icon'

interface SectionWrapperProps {
  title?: string | undefined
  readonly?: boolean | undefined
  children: ReactNode
}

export function SectionWrapper({ title, readonly, children }: SectionWrapperProps) {
  const { legacySurface1, borderContrastLow } = useTheme()
  return (
    <View>
      {!!title && <SectionTitle title={title} readonly={readonly} />}
      <View style={[styles.panel, { backgroundColor: legacySurface1, borderColor: borderContrastLow }]}>
        {/* The last row's line lies on the panel's. */}
        <View style={styles.rows}>{children}</View>
      </View>
    </View>
  )
}

export function SectionTitle({ title, readonly }: Omit<SectionWrapperProps, 'children'>) {
  return (
    <View style={styles.heading}>
      <Heading level={4} accessibilityRole="header" style={styles.title}>
        {title}
      </Heading>
      {readonly && <Lock />}
    </View>
  )
}

export function Lock() {
  const { text3 } = useTheme()
  return <SpokenIcon label="Locked" name="general#lock" size={11} style={{ color: text3 }} />
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(0.5),
    paddingHorizontal: platformMargin,
    paddingTop: space(3),
    paddingBottom: space(1),
  },
  title: { flexShrink: 1, fontSize: 13, fontWeight: '400' },
  panel: { borderTopWidth: 1, borderBottomWidth: 1 },
  rows: { marginBottom: -1 },
})
