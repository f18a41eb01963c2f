import { Button, platformMargin, ScrollView, space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { Container } from '../parts/check_ins_screen_setup'

export function Announcement({ navigation, route }: ScreenProps<'CheckInsAnnouncement'>) {
  const { announcement, title, eventId, eventName } = route.params
  useTitle(title || 'Announcement')
  return (
    <Container>
      <SetSystemBarsStyles scenario="light" />
      <ScrollView contentContainerStyle={styles.page}>
        {announcement ? <StyledWebView html={announcement} /> : <Text>No announcement found.</Text>}
        <View style={styles.onward}>
          <Button
            text="Continue"
            onPress={() => navigation.navigate('CheckInsHouseholdsList', { eventId, eventName })}
          />
        </View>
      </ScrollView>
    </Container>
  )
}

const styles = StyleSheet.create({
  page: { padding: platformMargin },
  onward: { alignItems: 'center', marginVertical: space(3) },
})
