import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { SafeAreaView } from '@/platform/device/display'
import { ModalHeader, type ModalHeaderProps } from '../modal/modal_header'
import { SetSystemBarsStyles } from '../system_bars_styles'

type OptionSelectModalProps = Omit<ModalHeaderProps, 'closeModalHandler'> & {
  closeModalHandler: () => void
  contentRenderer?: (() => ReactNode) | undefined
}

/** What a `Modal` holds in which something is chosen: a header that closes it, and below it the options. */
export function OptionSelectModal({ closeModalHandler, contentRenderer, ...header }: OptionSelectModalProps) {
  const { surface0 } = useTheme()
  return (
    <SafeAreaView edges={['bottom']} style={{ flex: 1, backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="modal" />
      <ModalHeader {...header} closeModalHandler={() => closeModalHandler()} />
      <View style={{ flex: 1 }}>{contentRenderer?.()}</View>
    </SafeAreaView>
  )
}
