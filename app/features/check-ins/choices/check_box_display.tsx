import { Checkbox, space } from 'brindo'
import { type ComponentProps, Suspense } from 'react'
import { StyleSheet } from 'react-native'
import { PersonLabel } from '../parts/person_display'
import { CheckInDetails } from './check_in_details'

interface CheckBoxDisplayProps extends Omit<ComponentProps<typeof PersonLabel>, 'children'> {
  checked: boolean
  onPress: () => void
  /** Whose times and rooms stand under the name. */
  personId: string | undefined
}

export const CheckBoxDisplay = ({ checked, onPress, personId, ...label }: CheckBoxDisplayProps) => (
  <Checkbox
    checked={checked}
    onPress={onPress}
    style={styles.box}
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

const styles = StyleSheet.create({
  box: { flexBasis: 0 },
  fromTop: { alignItems: 'flex-start' },
  besideName: { marginTop: space(1) },
})
