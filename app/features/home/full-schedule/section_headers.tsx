import { Heading, Icon, platformMargin, space, useIsCramped, useTheme } from 'brindo'
import { type ReactNode, useCallback, useState } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import type { ScheduleRow, ScheduleSection } from './schedule_sections'

const wholly = { itemVisiblePercentThreshold: 100 }

type Shown = ScheduleRow | ScheduleSection

/** A header gets its line once rows have slid under it. `watching` is for the list. */
export function useHeaderLines() {
  const [first, setFirst] = useState<ScheduleRow['kind'] | ScheduleSection['key']>()
  const onViewableItemsChanged = useCallback(({ viewableItems }: { viewableItems: { item: Shown }[] }) => {
    const shown = viewableItems[0]?.item
    if (shown) setFirst('kind' in shown ? shown.kind : shown.key)
  }, [])
  return {
    requestsLine: !!first && first !== 'pending_section_header',
    scheduleLine: first === 'upcoming',
    watching: { viewabilityConfig: wholly, onViewableItemsChanged },
  }
}

interface HeaderProps {
  hasLine: boolean
  actions: ReactNode
}

function SectionHeader({ hasLine, actions, children }: HeaderProps & { children: ReactNode }) {
  const { surface0, borderContrastLow } = useTheme()
  const isCramped = useIsCramped()
  return (
    <View style={{ backgroundColor: surface0 }}>
      <View style={[styles.row, isCramped && styles.wrapped]}>
        {children}
        {actions}
      </View>
      <View
        testID="Header line"
        style={{ height: 1, backgroundColor: borderContrastLow, opacity: hasLine ? 0.5 : 0 }}
      />
    </View>
  )
}

export const PendingSectionHeader = (props: HeaderProps) => (
  <SectionHeader {...props}>
    <Heading level={2} style={styles.heading}>
      Requests
    </Heading>
  </SectionHeader>
)

export function UpcomingSectionHeader(props: HeaderProps & { isFiltered: boolean; onPress: () => void }) {
  const { iconContrastLow } = useTheme()
  const shown = props.isFiltered ? 'Filtered' : 'All'
  return (
    <SectionHeader {...props}>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="Select schedule item types"
        accessibilityValue={{ text: shown }}
        onPress={props.onPress}
        style={styles.select}
      >
        <Heading level={2} style={styles.heading}>{`Schedule (${shown})`}</Heading>
        <Icon name="general#down-chevron" size={14} style={{ color: iconContrastLow }} />
      </TouchableOpacity>
    </SectionHeader>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space(1),
    minHeight: space(7),
    paddingHorizontal: platformMargin,
  },
  wrapped: { flexWrap: 'wrap', paddingVertical: space(1) },
  select: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: space(1), minHeight: 44 },
  heading: { flexShrink: 1 },
})
