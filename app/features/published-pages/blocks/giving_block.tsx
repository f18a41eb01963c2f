import { Heading, space } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { BlockButton } from './block_button'
import { type ButtonLook, blockMargin, flexSide, type Position } from './block_looks'
import { type GivingAttributes, givingChoices } from './giving_choices'

interface GivingBlockProps {
  attributes: GivingAttributes &
    ButtonLook & { headline_enabled?: boolean; headline?: string; alignment?: Position | null }
}

export function GivingBlock({ attributes }: GivingBlockProps) {
  const { headline_enabled, headline, alignment } = attributes
  return (
    <View style={styles.block}>
      {headline_enabled && (
        <Heading level={3} style={[styles.headline, { textAlign: alignment ?? 'left' }]}>
          {headline}
        </Heading>
      )}
      <View style={[styles.buttons, { justifyContent: flexSide(alignment) }]}>
        {givingChoices(attributes).map(({ label, address, isAmount }) => (
          <BlockButton
            key={`${label} ${address}`}
            look={attributes}
            text={label}
            style={isAmount && styles.amount}
            onPress={() => proposeVisit(address)}
          />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginBottom: blockMargin },
  headline: { fontSize: 21, lineHeight: 26, marginBottom: space(1) },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space(1) },
  amount: { minWidth: 90 },
})
