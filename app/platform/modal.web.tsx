import { type ModalProps, Pressable, StyleSheet, Modal as SystemModal, View, type ViewStyle } from 'react-native'
import { operatingSystem } from './operating_system'

/** A window above the app. Escape and a click beside a sheet ask for its end; only the caller closes it. */
export function PlatformModal({ presentationStyle, children, ...props }: ModalProps) {
  const isSheet = operatingSystem === 'ios' && /Sheet$/.test(presentationStyle ?? '') && !props.transparent
  if (!isSheet) return <SystemModal {...props}>{children}</SystemModal>

  const slides = props.animationType === 'slide'
  return (
    <SystemModal {...props} transparent animationType={slides ? 'fade' : props.animationType}>
      <Pressable
        focusable={false}
        aria-hidden
        onPress={() => props.onRequestClose?.(null as never)}
        style={styles.outside}
      />
      <View style={[styles.sheet, slides && slidingIn]}>{children}</View>
    </SystemModal>
  )
}

// React Native has no names for these.
const slidingIn = {
  animationKeyframes: { from: { transform: 'translateY(100%)' }, to: { transform: 'none' } },
  animationDuration: '250ms',
  animationTimingFunction: 'ease-out',
} as ViewStyle

const styles = StyleSheet.create({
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
