import { createContext, type ReactNode, use } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

const DimmedContext = createContext(false)

/** `pointerEvents` doesn't stop a keyboard, so every control asks this and disables itself. */
export const useIsDimmed = () => use(DimmedContext)

type DimmedProps = { unless: boolean; style?: StyleProp<ViewStyle>; children: ReactNode }

/** A block that is pale and takes no input while the setting that it depends on is off. */
export function Dimmed({ unless: isOn, style, children }: DimmedProps) {
  const isInDimmedBlock = useIsDimmed()
  return (
    <DimmedContext value={isInDimmedBlock || !isOn}>
      <View style={[style, !isOn && styles.dimmed]}>{children}</View>
    </DimmedContext>
  )
}

const styles = StyleSheet.create({ dimmed: { opacity: 0.5, pointerEvents: 'none' } })
