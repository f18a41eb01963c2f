import { Heading, ScrollView, space } from 'brindo'
import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { SafeAreaView, useWindowDimensions } from '@/platform/device/display'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useOrientation } from '@/ui-foundation/use_orientation'
import { useFirstText } from '../frame/arrival'

interface OnboardingPageProps {
  title: string
  picture: ImageSourcePropType
  /** A wide window has little height: there the picture goes, or sinks below the edge. */
  pictureWhenWide?: 'hidden' | 'lower'
  children: ReactNode
}

/** The first pages, before any church is known: a few words and buttons above a picture. */
export function OnboardingPage({ title, picture, pictureWhenWide = 'hidden', children }: OnboardingPageProps) {
  const { width } = useWindowDimensions()
  const isWide = useOrientation() === 'landscape'
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.page}>
      <SetSystemBarsStyles scenario="white" />
      <ScrollView contentContainerStyle={styles.scroller}>
        <View style={styles.words}>
          <Heading ref={useFirstText()} level={1}>
            {title}
          </Heading>
          {children}
        </View>
        {(!isWide || pictureWhenWide === 'lower') && (
          <Image
            source={picture}
            style={[{ width, height: width * 0.624 }, isWide && { marginBottom: -160 }]}
            resizeMode="cover"
          />
        )}
      </ScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  scroller: { flexGrow: 1 },
  words: { flexGrow: 1, justifyContent: 'center', alignItems: 'flex-start', gap: space(3), padding: space(4) },
})
