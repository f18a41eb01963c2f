import { space } from 'brindo'
import { View } from 'react-native'
import { InlineAlert } from './inline_alert'

/** A code of last Sunday must not pass for today's. It is still shown: a camp lasts several days. */
export const OutdatedNote = ({ since }: { since: string | undefined }) =>
  since && (
    <View style={{ alignItems: 'center', marginTop: space(1) }}>
      <InlineAlert type="warning" text={`This is from ${since}, and may be over.`} />
    </View>
  )
