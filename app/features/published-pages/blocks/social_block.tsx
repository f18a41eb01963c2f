import { Button, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { blockMargin } from './block_looks'

interface SocialLink {
  icon?: string
  url?: string
}

/** "brand#facebook" is called "facebook". */
const glyphName = (icon = '') => icon.split(/[#.]/).at(-1) ?? ''

export function SocialBlock({ attributes: { items } }: { attributes: { items?: SocialLink[] | null } }) {
  const { iconContrastLow } = useTheme()
  return (
    <View style={styles.row}>
      {items?.map(({ icon, url }, index) => (
        <Button
          key={index}
          plain
          icon={icon}
          iconStyle={{ fontSize: 32, marginRight: 0, color: iconContrastLow }}
          style={styles.button}
          accessibilityLabel={glyphName(icon)}
          accessibilityRole="link"
          onPress={() => url && proposeVisit(url)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    rowGap: space(2),
    marginBottom: blockMargin,
  },
  button: { borderRadius: 0, marginHorizontal: space(1.5) },
})
