import { Heading, Image, type ImageProps, spokenPicture } from 'brindo'
import { PixelRatio, StyleSheet, View } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useLastOrganization } from '@/core-services/session/session_context'
import { usePicture } from '@/ui-foundation/pictures/use_picture'

const LOGO_SIZE = 296

function logoAddress({ attributes: { logo_url, image_url } }: Resource): string | undefined {
  if (!logo_url) return image_url || undefined
  const pixels = PixelRatio.getPixelSizeForLayoutSize(LOGO_SIZE)
  return `${logo_url}?g=${pixels}x${pixels}`
}

/** The church that is being signed in to, or was last: its logo, else its name. */
export function OrganizationLogo({ style, ...props }: Omit<ImageProps, 'source'>) {
  const { selectedOrg } = useGlobalsFor('auth')
  const lastOrganization = useLastOrganization()
  const organization = selectedOrg ?? lastOrganization
  const { picture: uri, onError } = usePicture(organization && logoAddress(organization))
  if (!organization) return null

  const { name } = organization.attributes
  if (!uri) {
    // Its place doesn't grow with the text.
    return (
      <View style={[style, { justifyContent: 'flex-end' }]}>
        <Heading level={2} numberOfLines={2} maxFontSizeMultiplier={1.3} style={{ textAlign: 'center' }}>
          {name}
        </Heading>
      </View>
    )
  }
  return (
    <View {...spokenPicture(name)} style={style}>
      <Image
        source={{ uri, priority: 'normal' }}
        resizeMode="contain"
        loadingBackgroundStyles={{ backgroundColor: 'white' }}
        {...props}
        onError={onError}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}
