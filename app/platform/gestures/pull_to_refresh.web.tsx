import { type ComponentRef, cloneElement, type ReactElement, useEffect, useRef, useState } from 'react'
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native'
import { operatingSystem } from '../device/operating_system'
import { watchPulls } from './pull_gesture'

/** Pulled this far, the list reloads; and so much room does the spinner take. */
const threshold = 60

/** Give it to a list or scroll view as `refreshControl`. Their own `onRefresh` does nothing in a browser. */
export function PullToRefresh(props: RefreshControlProps) {
  const { refreshing, tintColor, colors, progressViewOffset = 0, style, children } = props
  const frame = useRef<ComponentRef<typeof View>>(null)
  const latest = useRef(props)
  latest.current = props
  const [pulled, setPulled] = useState(0)

  useEffect(() => {
    const canRefresh = () => latest.current.enabled !== false && !latest.current.refreshing
    return watchPulls(frame.current as unknown as HTMLElement, {
      onPull: (distance) => canRefresh() && setPulled(Math.min(distance, threshold * 1.5)),
      onRelease: (distance) => {
        setPulled(0)
        if (canRefresh() && distance >= threshold) latest.current.onRefresh?.()
      },
    })
  }, [])

  const room = refreshing ? Math.max(threshold, pulled) : pulled
  const color = operatingSystem === 'ios' ? tintColor : colors?.[0]
  // The scroll view hands over its own style as well; only one of the two may have the margins.
  const scroller = cloneElement(children as ReactElement<{ style: unknown }>, { style: styles.scroller })
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {room > 0 && (
        <View
          pointerEvents="none"
          style={[
            styles.spinner,
            { top: progressViewOffset + room - threshold, opacity: Math.min(1, room / threshold) },
          ]}
        >
          <View style={operatingSystem === 'android' && styles.disc}>
            <ActivityIndicator
              accessibilityLabel="Refreshing"
              animating={refreshing}
              hidesWhenStopped={false}
              {...(color && { color })}
            />
          </View>
        </View>
      )}
      <View style={[styles.content, operatingSystem === 'ios' && { transform: [{ translateY: room }] }]}>
        {scroller}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  content: { flexGrow: 1, flexShrink: 1, minHeight: 0, zIndex: 0 },
  // @ts-expect-error A scroll view of the browser build scrolls by these two.
  scroller: { flexGrow: 1, flexShrink: 1, overflowX: 'hidden', overflowY: 'auto' },
  spinner: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: threshold,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: { padding: 8, borderRadius: 20, backgroundColor: '#fff', boxShadow: '0 1px 4px #0006' },
})
