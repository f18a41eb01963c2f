// The pieces of the line that joins the messages of a thread.
import { StyleSheet, View } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { useChatTheme } from '../../theme/theme_context'

const STROKE_WIDTH = 4
const CURVE_HEIGHT = 18
export const LONG_CURVE = 38
export const SHORT_CURVE = 20

const SWIRL =
  'M2.07 34c0-6.142 1.201-12.283 3.343-17m0 0c2.305-5.075 5.699-8.5 9.857-8.5 4.86 0 8.8 3.806 8.8 8.5s-3.94 8.5-8.8 8.5c-4.158 0-7.552-3.425-9.857-8.5zm0 0C3.271 12.283 2.07 6.142 2.07 0'

const useLineColor = () => useChatTheme().colors.borderColorDefaultBase

const Drawing = ({ width, height, path }: { width: number; height: number; path: string }) => (
  <View aria-hidden style={{ width, height }}>
    <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`}>
      <Path d={path} stroke={useLineColor()} strokeWidth={STROKE_WIDTH} fill="none" />
    </Svg>
  </View>
)

export const VerticalLineConnector = () => <View style={[styles.bar, { backgroundColor: useLineColor() }]} />

type CurveProps = { width: number; bubbleHeight: number }

export const HeadCurveConnector = ({ width, bubbleHeight }: CurveProps) => (
  <View style={[styles.rest, { marginTop: bubbleHeight / 2 }]}>
    <View style={styles.overBar}>
      <Drawing width={width} height={CURVE_HEIGHT} path={`M 2 18 L 2 16 A 14 14 0 0 1 16 2 L ${width} 2`} />
    </View>
    <VerticalLineConnector />
  </View>
)

export const TailCurveConnector = ({ width, bubbleHeight }: CurveProps) => (
  <View style={{ height: bubbleHeight / 2 }}>
    <VerticalLineConnector />
    <View style={styles.underBar}>
      <Drawing width={width} height={CURVE_HEIGHT} path={`M 2 0 L 2 2 A 14 14 0 0 0 16 16 L ${width} 16`} />
    </View>
  </View>
)

export const SwirlConnector = ({ bubbleHeight }: { bubbleHeight: number }) => (
  <>
    <View style={{ height: bubbleHeight }}>
      <VerticalLineConnector />
      <View style={[styles.underBar, styles.overBar]}>
        <Drawing width={27} height={34} path={SWIRL} />
      </View>
      <VerticalLineConnector />
    </View>
    <VerticalLineConnector />
  </>
)

const styles = StyleSheet.create({
  rest: { flex: 1 },
  bar: { flex: 1, width: STROKE_WIDTH },
  // They overlap, or a seam would show.
  overBar: { marginBottom: -1 },
  underBar: { marginTop: -1 },
})
