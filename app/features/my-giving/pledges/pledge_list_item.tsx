import { Heading, platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { Line } from '../giving_layout'
import type { PledgeInfo } from './pledge_info'

export function PledgeListItem({ info }: { info: PledgeInfo }) {
  const { topaz } = useTheme()
  return (
    <View testID="pledge" style={styles.pledge}>
      <View>
        <Heading level={3}>{info.pledgeTitle}</Heading>
        {info.pledgeSplit && (
          <Text tertiary numberOfLines={1}>
            {info.pledgeSplit}
          </Text>
        )}
      </View>
      <View style={styles.graph}>
        <BarGraph info={info} />
        <Line spread>
          <Text tertiary style={{ color: topaz }}>
            {info.graphDonated}
          </Text>
          <Text tertiary>{info.graphTotal}</Text>
        </Line>
      </View>
      <View>
        <Labelled label="Fund: " value={info.fundText} />
        <Labelled label="Donation period: " value={info.periodText} />
        {info.goalText && <Labelled label="Goal: " value={info.goalText} />}
      </View>
    </View>
  )
}

function BarGraph({ info: { fillPercent, graphPercent, graphPercentLeft } }: { info: PledgeInfo }) {
  const { borderContrastLow, topaz, tint0 } = useTheme()
  // Of the fill's width: where more was given than pledged, it ends beyond the track.
  const hiddenShare = Math.max(0, 100 - 10_000 / fillPercent)
  const inFill = { color: tint0, marginRight: `${hiddenShare}%` } as const
  const percent = (
    <Text tertiary maxFontSizeMultiplier={1.3} style={[styles.percent, graphPercentLeft && inFill]}>
      {graphPercent}
    </Text>
  )
  return (
    <View style={[styles.track, { backgroundColor: borderContrastLow }]}>
      <View testID="pledge-fill" style={[styles.fill, { width: `${fillPercent}%`, backgroundColor: topaz }]}>
        {graphPercentLeft && percent}
      </View>
      {!graphPercentLeft && percent}
    </View>
  )
}

function Labelled({ label, value }: { label: string; value: string }) {
  const { text3 } = useTheme()
  return (
    <Text tertiary>
      {label}
      <Text tertiary style={{ color: text3 }}>
        {value}
      </Text>
    </Text>
  )
}

const styles = StyleSheet.create({
  pledge: { gap: space(2), paddingHorizontal: platformMargin, paddingVertical: space(3) },
  graph: { gap: space(0.5) },
  track: { flexDirection: 'row', alignItems: 'center', height: 26, borderRadius: 13, overflow: 'hidden' },
  fill: { height: 26, alignItems: 'flex-end', justifyContent: 'center' },
  percent: { paddingHorizontal: space(0.5) },
})
