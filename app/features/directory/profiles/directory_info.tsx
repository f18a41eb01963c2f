import { Heading, space, Text, useFontScale, useIsCramped } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useOrgPrivacyEnabled } from '../org_privacy'
import { type DetailSection, detailSections, type PersonDetails } from './detail_sections'

/** Among the members of a household the sections have no headings. */
type Context = { context?: 'household' | undefined }

/** The details that a person shares. Phone numbers and e-mail addresses are left out under a privacy mode. */
export function DirectoryInfo({ context, ...details }: PersonDetails & Context) {
  return detailSections(details, useOrgPrivacyEnabled()).map((section) => (
    <DirectoryInfoSection key={section.header} {...section} context={context} />
  ))
}

function DirectoryInfoSection({ header, items, context, wrapText = false }: DetailSection & Context) {
  const hasHeading = context !== 'household'
  // There a face stands beside the details.
  const isCramped = useIsCramped(hasHeading ? 280 : 320)
  const labelWidth = 96 * useFontScale()
  return (
    <View style={hasHeading && styles.section}>
      {hasHeading && <Heading level={4}>{header}</Heading>}
      {items.map(({ id, label, text, spoken, onPress }) => (
        <TouchableOpacity
          key={id}
          accessibilityRole="button"
          accessibilityLabel={spoken && `${label ?? ''} ${spoken}`.trim()}
          onPress={onPress}
          style={[styles.item, !isCramped && styles.line]}
        >
          <Text tertiary style={!isCramped && { width: labelWidth }}>
            {label}
          </Text>
          <View style={!isCramped && styles.lines}>
            {(text ?? '').split('\n').map((line, row) => (
              <TruncatedText key={row} text={line} wrapText={wrapText || isCramped} />
            ))}
          </View>
        </TouchableOpacity>
      ))}
    </View>
  )
}

const TruncatedText = ({ text, wrapText }: { text: string; wrapText: boolean }) => (
  <Text numberOfLines={wrapText ? undefined : 1}>{text}</Text>
)

const styles = StyleSheet.create({
  section: { marginBottom: space(2) },
  item: { minHeight: 44, paddingVertical: 10 },
  line: { flexDirection: 'row', alignItems: 'baseline' },
  lines: { flex: 1 },
})
