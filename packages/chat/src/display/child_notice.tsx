import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { chatPluralize } from '../text/pluralize'
import { platformFontWeightMedium } from '../theme/constants'
import { Avatar } from './avatars/avatar'
import { BannerCollapsible } from './banners/banner'
import { BannerParts } from './banners/banner_parts'
import type { MemberResource } from './person'
import { Text } from './text'

interface ChildNoticeProps {
  childMembers: MemberResource[]
  showMembers?: boolean | undefined
  style?: StyleProp<ViewStyle>
}

export function ChildNotice({ childMembers, showMembers = false, style }: ChildNoticeProps) {
  const heading = `${chatPluralize(childMembers.length, 'member')} under age 13`
  return (
    <BannerCollapsible appearance="warning" iconName="general.shieldExclamation" heading={heading} style={style}>
      <BannerParts.Text>Under age members cannot chat. They won't see conversations or notifications.</BannerParts.Text>
      {showMembers && (
        <View style={styles.list}>
          {childMembers.map(({ id, name, avatar }) => (
            <View key={id} style={styles.row}>
              <Avatar size="sm" sourceUri={avatar} />
              <Text variant="tertiary" style={styles.name}>
                {name}
              </Text>
            </View>
          ))}
        </View>
      )}
    </BannerCollapsible>
  )
}

const styles = StyleSheet.create({
  list: { marginTop: 8, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontWeight: platformFontWeightMedium },
})
