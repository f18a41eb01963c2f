import type { ViewProps } from 'react-native'

export type GradientFillProps = ViewProps & { colors: readonly [string, string] }
