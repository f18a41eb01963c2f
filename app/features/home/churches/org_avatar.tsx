import { Avatar, colors, Icon, spokenPicture, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'

/** A church's logo, with a check mark on the one that is in use. */
export function OrgAvatar({ org, loggedIn }: { org: Partial<Resource>; loggedIn: boolean }) {
  const { buttonSuccess, tint5 } = useTheme()
  return (
    <View>
      <View style={[styles.ring, { borderColor: loggedIn ? buttonSuccess : tint5 }]}>
        <Avatar size={50} image={org.attributes?.['image_url']} resizeMode="contain" fallback={<NoLogo />} />
      </View>
      {loggedIn && (
        <View {...spokenPicture('In use')} style={[styles.badge, { backgroundColor: buttonSuccess }]}>
          <Icon name="general#check" size={12} style={{ color: colors.staticGray100 }} />
        </View>
      )}
    </View>
  )
}

const NoLogo = () => (
  <View style={styles.noLogo}>
    <Icon name="church" type="FontAwesome6" size={22} style={{ color: colors.staticGray62 }} />
  </View>
)

const centered = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  ring: { borderWidth: 2, borderRadius: 27, overflow: 'hidden', backgroundColor: colors.staticGray100 },
  noLogo: { ...centered, width: 50, height: 50 },
  badge: { ...centered, position: 'absolute', right: -4, bottom: -4, width: 24, height: 24, borderRadius: 12 },
})
