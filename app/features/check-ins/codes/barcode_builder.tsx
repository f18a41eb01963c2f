import { Text } from 'brindo'
import { useEffect, useEffectEvent, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { Path, Svg } from '@/platform/drawing/svg_shapes'
import { barPaths, encodeBarcode, moduleWidth, QUIET_ZONE } from './barcode_modules'

const PADDING = 10

interface BarcodeProps {
  value: string
  format?: string
  /** Stands under the bars. */
  text?: string
  /** Of one module. */
  width?: number
  /** Of the whole block. */
  maxWidth?: number
  height?: number
  lineColor?: string
  textColor?: string
  background?: string
  onError?: (error: Error) => void
}

export function Barcode({
  value,
  format = 'CODE128',
  text,
  width: usualWidth = 2,
  maxWidth = Number.POSITIVE_INFINITY,
  height = 100,
  lineColor = '#000000',
  textColor = '#000000',
  background = '#ffffff',
  onError,
}: BarcodeProps) {
  const { modules, error } = useMemo(() => encodeBarcode(value, format), [value, format])
  const width = moduleWidth(modules, usualWidth, maxWidth)
  const paths = useMemo(() => barPaths(modules, width, height), [modules, width, height])
  const report = useEffectEvent((error: Error) => {
    onError?.(error)
    const message = 'There was an issue generating the barcode, but you can still use the provided code to check out.'
    alertOops(message, error)
  })
  useEffect(() => {
    if (error) report(error)
  }, [error])

  const canvasWidth = modules.length * width
  return (
    <View
      accessibilityIgnoresInvertColors
      style={[styles.block, { paddingHorizontal: Math.max(PADDING, QUIET_ZONE * width), backgroundColor: background }]}
    >
      <Svg testID="barcode" width={canvasWidth} height={height}>
        {paths.map((path) => (
          <Path key={path} testID="barcode-bar" d={path} fill={lineColor} stroke="none" />
        ))}
      </Svg>
      {!!text && <Text style={{ color: textColor, width: canvasWidth, textAlign: 'center' }}>{text}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({ block: { alignItems: 'center', justifyContent: 'center', padding: PADDING } })
