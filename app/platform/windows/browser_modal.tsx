import { type ModalProps, StyleSheet, Modal as SystemModal, View, type ViewStyle } from 'react-native'
import { operatingSystem } from '../device/operating_system'

/** It comes in by an animation of its own: the toolkit's would keep it deaf to the back button until it ends. */
export function BrowserModal({ presentationStyle, animationType = 'none', children, ...props }: ModalProps) {
  const isSheet = operatingSystem === 'ios' && /Sheet$/.test(presentationStyle ?? '') && !props.transparent
  const entrance = entrances[animationType]
  if (!isSheet) {
    return (
      <SystemModal {...props} animationType="none">
        <View style={[styles.fill, entrance]}>{children}</View>
      </SystemModal>
    )
  }
  return (
    <SystemModal {...props} animationType="none" transparent>
      {/* Not a button: it would be the first to get the focus. */}
      <View
        aria-hidden
        onStartShouldSetResponder={() => true}
        onResponderRelease={() => props.onRequestClose?.(null as never)}
        style={[styles.outside, entrance && entrances.fade]}
      />
      <View style={[styles.sheet, entrance]}>{children}</View>
    </SystemModal>
  )
}

// React Native has no names for these.
const entranceFrom = (start: object, end: object) =>
  ({
    animationKeyframes: { from: start, to: end },
    animationDuration: '250ms',
    animationTimingFunction: 'ease-out',
  }) as ViewStyle

const entrances = {
  none: undefined,
  fade: entranceFrom({ opacity: 0 }, { opacity: 1 }),
  slide: entranceFrom({ transform: 'translateY(100%)' }, { transform: 'none' }),
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  outside: { position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  sheet: {
    flex: 1,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    marginTop: 48,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
})
