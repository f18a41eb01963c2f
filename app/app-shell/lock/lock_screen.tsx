import { Button, space } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { Image, StyleSheet, View } from 'react-native'
import { logoImage, logoImageDark } from '@/ui-foundation/pictures/image_assets'
import { CoverPage } from '../cover_page'

interface LockScreenProps {
  /** What the phone calls the way it knows its owner. */
  type: string | null
  onUnlock: () => void
  onLogInAgain: () => void
}

export function LockScreen({ type, onUnlock, onLogInAgain }: LockScreenProps) {
  const { name } = useTheme()
  return (
    <CoverPage>
      <Image source={name === 'dark' ? logoImageDark : logoImage} style={styles.logo} accessibilityLabel="Kirkway" />
      <Button text={type ? `Unlock with ${type}` : 'Unlock'} onPress={onUnlock} />
      <View style={styles.otherWay}>
        <Button plain text="← Log in again" onPress={onLogInAgain} />
      </View>
    </CoverPage>
  )
}

const styles = StyleSheet.create({
  logo: { width: 200, height: 160, marginBottom: space(4) },
  otherWay: { flexDirection: 'row', justifyContent: 'center', maxWidth: 275, marginTop: space(3) },
})
