import { Button, ScrollView, space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { SvgDrawing } from '@/platform/drawing/svg_drawing'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'

const boxAndPin = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 69 89">
<g fill="none" stroke="#b5b5b5" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">
<path d="M10 62h38v25H10zM10 62l-8 9M48 62l8 9M10 62l6-8h26l6 8M23 70h12"/>
<path d="M29 56c-2-14-14-10-12-20s20 6 34-3" stroke-dasharray="3 5"/>
<path d="M55 30c-8-9-11-13-11-18a11 11 0 0 1 22 0c0 5-3 9-11 18z"/><circle cx="55" cy="12" r="4"/></g></svg>`

const MigrationIcon = () => (
  <View style={styles.icon}>
    <SvgDrawing svg={boxAndPin} />
  </View>
)

export function MigrationScreen() {
  const navigation = useNavigation()
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <BlankState icon={<MigrationIcon />} message="Payment methods have moved to your profile settings!">
        <Text style={styles.text}>Now you can use your saved payment methods for any payments in Kirkway.</Text>
        <Button text="Go to my payment methods" onPress={() => navigation.navigate('MyPaymentMethodsList')} />
      </BlankState>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  icon: { width: 69, height: 89 },
  text: { textAlign: 'center', marginTop: space(2), marginBottom: space(3) },
})
