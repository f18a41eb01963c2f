import { platformMargin, space, spokenTabs, Text, useTheme } from 'brindo'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, TouchableOpacity, View } from 'react-native'
import type { PreCheckGroupSummary } from '../data/pre_check_group_data'
import { type GroupPart, isPartlyCheckedIn, TABS, type Tab } from './person_standing'

/** A person's choice holds until other codes come, or nobody is left to check in: the switch is gone then. */
export function useSelectedTab(group: PreCheckGroupSummary, own: GroupPart) {
  const codes = group.securityCodes.join('\n')
  const [choice, setChoice] = useState<{ tab: Tab; codes: string }>()
  // Who begins another pre-check has codes already, and needs the QR code first.
  const [atFirst] = useState(own.checkIns.length)
  // A kiosk that has found one child by name, maybe before the pre-check, still needs it for the others.
  const isScanned = !!group.preCheckGroup?.check_ins?.length
  const hasArrived = own.arrivals.length > 0 && (isScanned || own.waitingPreChecks.length === 0)
  const usual = hasArrived || own.checkIns.length > atFirst ? TABS.checkOut : TABS.checkIn
  const selectedTab = choice?.codes === codes && isPartlyCheckedIn(group, own) ? choice.tab : usual
  return [selectedTab, (tab: Tab) => setChoice({ tab, codes })] as const
}

export function CheckInTabs({ selectedTab, onSelect }: { selectedTab: Tab; onSelect: (tab: Tab) => void }) {
  const { surface0, surface3, text1, text3 } = useTheme()
  const [half, setHalf] = useState(0)
  const [offset] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const toValue = selectedTab === TABS.checkOut ? half : 0
    const spring = Animated.spring(offset, { toValue, overshootClamping: true, useNativeDriver: true })
    spring.start()
    return () => spring.stop()
  }, [offset, selectedTab, half])

  return (
    <View
      {...spokenTabs}
      onLayout={({ nativeEvent }) => setHalf(nativeEvent.layout.width / 2)}
      style={[styles.track, { backgroundColor: surface3 }]}
    >
      <Animated.View
        style={[
          styles.indicator,
          { width: half, backgroundColor: surface0, borderColor: surface3, transform: [{ translateX: offset }] },
        ]}
      />
      {Object.values(TABS).map((tab) => (
        <TouchableOpacity
          key={tab}
          accessibilityRole="tab"
          accessibilityLabel={`${tab} tab`}
          accessibilityHint={tab === selectedTab ? 'Currently selected' : 'Tap to select'}
          aria-selected={tab === selectedTab}
          onPress={() => onSelect(tab)}
          style={styles.tab}
        >
          <Text maxFontSizeMultiplier={1.5} style={[styles.name, { color: tab === selectedTab ? text1 : text3 }]}>
            {tab}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', marginHorizontal: platformMargin, marginTop: space(2), borderRadius: 22 },
  indicator: { position: 'absolute', top: 0, bottom: 0, borderWidth: 3, borderRadius: 22 },
  tab: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  name: { fontWeight: '600', textAlign: 'center' },
})
