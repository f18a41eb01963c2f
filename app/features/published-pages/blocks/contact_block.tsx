import { Button, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { placePhoneCall, sendEmail } from '@/ui-foundation/contact/contact_links'
import { blockMargin } from './block_looks'

interface Contact {
  icon?: string
  label?: string
  type?: string
  /** A web address, an e-mail address or a phone number. */
  content?: string
}

const ways: Record<string, (content: string) => void> = {
  website: (address) => proposeVisit(address),
  email: (address) => sendEmail(address),
  phone: placePhoneCall,
}

export function ContactBlock({ attributes: { items } }: { attributes: { items?: Contact[] | null } }) {
  const { iconContrastLow } = useTheme()
  return (
    <View style={styles.row}>
      {items?.map(({ icon, label, type = '', content }, index) => (
        <View key={index} style={styles.contact}>
          <Button
            plain
            text={label}
            icon={icon}
            iconStyle={{ fontSize: 14, color: iconContrastLow }}
            textStyle={styles.label}
            style={styles.button}
            accessibilityRole="link"
            onPress={() => content && Object.hasOwn(ways, type) && ways[type]?.(content)}
          />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space(3), marginBottom: blockMargin },
  contact: { maxWidth: '100%' },
  button: { borderRadius: 0 },
  label: { fontSize: 14 },
})
