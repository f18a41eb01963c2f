import { Checkbox, space } from 'brindo'
import { type ComponentProps, Suspense } from 'react'
import { StyleSheet } from 'react-native'
import { PersonLabel, useLabelWidth } from '../parts/person_display'
import { CheckInDetails } from './check_in_details'

interface CheckBoxDisplayProps extends Omit<ComponentProps<typeof PersonLabel>, 'children'> {
  checked: boolean
  onPress: () => void
  /** Whose times and rooms stand under the name. */
  personId: string | undefined
}

export function CheckBoxDisplay({ checked, onPress, personId, ...label }: CheckBoxDisplayProps) {
  const labelWidth = useLabelWidth()
  return (
    <Checkbox
      checked={checked}
      onPress={onPress}
      style={{ flexBasis: BOX_WIDTH + labelWidth }}
      labelWrapperStyle={styles.fromTop}
      iconProps={{ style: styles.besideName }}
      label={
        <PersonLabel {...label}>
          {personId && (
            <Suspense>
              <CheckInDetails personId={personId} />
            </Suspense>
          )}
        </PersonLabel>
      }
    />
  )
}

/** Of the tick and the gap beside it. */
const BOX_WIDTH = 36

const styles = StyleSheet.create({
  fromTop: { alignItems: 'flex-start' },
  besideName: { marginTop: space(1) },
})
