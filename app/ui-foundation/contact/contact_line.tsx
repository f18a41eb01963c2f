import { Text, type TextProps, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { offerContact } from './offer_contact'

type ContactLineProps = Pick<TextProps, 'secondary' | 'tertiary' | 'style'> & {
  email: string
  /** See `offerContact`. */
  purpose?: string | undefined
  shareTitle?: string | undefined
  before: string
  link: string
  after?: string | undefined
}

/** A sentence that can be tapped anywhere, not only on its link: it offers the ways to write to the church. */
export function ContactLine({
  email,
  purpose,
  shareTitle,
  before,
  link,
  after = '',
  style,
  ...size
}: ContactLineProps) {
  const { brand } = useTheme()
  return (
    <TouchableOpacity accessibilityRole="button" onPress={() => offerContact(email, purpose, shareTitle)}>
      <Text {...size} style={[styles.line, style]}>
        {before}
        <Text {...size} style={{ color: brand }}>
          {link}
        </Text>
        {after}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({ line: { textAlign: 'center' } })
