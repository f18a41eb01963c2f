import { Button, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { getUrlFromState } from '@/app-shell/addresses/screen_addresses'
import { useForcedLogin } from '@/app-shell/guards/forced_login'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { OrgAvatar } from './org_avatar'

export function GuestSection() {
  const { text3 } = useTheme()
  const org = useCurrentOrganization()
  const forceLogin = useForcedLogin()
  // The route that the profile button opens has no address to come back to.
  const logIn = () => forceLogin(getUrlFromState({ name: 'MyKirkway' }))
  return (
    <ListSegment variant="card" heading="Viewing as guest" headingProps={{ style: styles.heading }}>
      <Text tertiary style={{ color: text3 }}>
        Log in to access your profile and schedule
      </Text>
      {org.attributes && (
        <View style={styles.row}>
          <OrgAvatar org={org} loggedIn />
          <Text numberOfLines={1} style={styles.name}>
            {org.attributes['name']}
          </Text>
          <Button minor secondary text="Log in" onPress={logIn} />
        </View>
      )}
    </ListSegment>
  )
}

const styles = StyleSheet.create({
  heading: { paddingBottom: space(0.5) },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space(2), marginTop: space(2) },
  name: { flex: 1, minWidth: 80, fontWeight: '600' },
})
