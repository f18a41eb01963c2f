import { space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { ListItem } from '@/ui-foundation/lists/list_segment'
import { AppLogo, AppNames } from './app_logo'

interface AppChoiceProps {
  appName: string
  isChosen: boolean
  isMissing?: boolean
  onPress: () => void
}

/** One of the apps that notifications can go to. */
export function AppChoice({ appName, isChosen, isMissing = false, onPress }: AppChoiceProps) {
  return (
    <ListItem accessibilityRole="radio" accessibilityState={{ checked: isChosen }} onPress={onPress}>
      <ListItem.Content>
        <AppLogo appName={appName} />
        <View style={styles.name}>
          <Text>{appName}</Text>
          {appName === AppNames.Kirkway && <Text footnote>(this app)</Text>}
          {isMissing && <Text footnote>(not installed)</Text>}
        </View>
        <ListItem.SelectedIcon selected={isChosen} />
      </ListItem.Content>
    </ListItem>
  )
}

export function tellOfFailedChoice(error: unknown): undefined {
  const message = 'Something went wrong. Please try again.'
  uILogAlert({ type: 'error', error, title: 'Oops!', message, buttons: [{ text: 'Ok' }] })
}

const styles = StyleSheet.create({
  name: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: space(1),
    paddingLeft: space(1),
  },
})
