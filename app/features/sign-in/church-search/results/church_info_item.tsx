import { Avatar, colors, Image, space, Text, useFontScale } from 'brindo'
import { PixelRatio, StyleSheet, TouchableOpacity } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'
import { usePicture } from '@/ui-foundation/pictures/use_picture'

interface ChurchInfoItemProps {
  campus: Resource
  org: Resource
  size: number
  onPress: (campus: Resource, org: Resource) => void
}

/** A campus that was found. Its own name shows where the church has several. */
export function ChurchInfoItem({ campus, org, size, onPress }: ChurchInfoItemProps) {
  const { name, multi_campus } = org.attributes
  const textHeight = 85 * useFontScale()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={multi_campus ? `Select ${name}, ${campus.attributes['name']}` : `Select ${name}`}
      onPress={() => onPress(campus, org)}
      style={[styles.card, { width: size, height: size * 0.5 + textHeight }]}
    >
      <ChurchLogo org={org} width={size - 40} height={size * 0.5} />
      <Text footnote numberOfLines={2} style={styles.church}>
        {name}
      </Text>
      {multi_campus && (
        <Text footnote numberOfLines={1} style={styles.campus}>
          {campus.attributes['name']}
        </Text>
      )}
    </TouchableOpacity>
  )
}

function ChurchLogo({ org, width, height }: { org: Resource; width: number; height: number }) {
  const { name = '', logo_url } = org.attributes
  const { picture, onError } = usePicture(logo_url)
  if (!picture) return <Avatar size={height} text={[...name][0]} />
  const pixels = PixelRatio.getPixelSizeForLayoutSize(width)
  return (
    <Image
      source={{ uri: `${picture}?g=${pixels}x${pixels}` }}
      onError={onError}
      resizeMode="contain"
      style={{ width, height }}
    />
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space(1),
    backgroundColor: 'white',
    borderWidth: 1,
    borderColor: colors.staticGray88,
    borderRadius: 4,
  },
  church: { marginTop: space(1), color: colors.staticGray32, fontWeight: '600', textAlign: 'center' },
  campus: { textAlign: 'center' },
})
