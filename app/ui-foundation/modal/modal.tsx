import { BetweenEdges } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react'
import {
  type ModalProps as PlatformModalProps,
  type StyleProp,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import { appEvents, SCREEN_VISITED_EVENT } from '@/core-services/app-state/app_events'
import { useSafeAreaInsets } from '@/platform/device/display'
import { PlatformModal } from '@/platform/windows/modal'
import { useArrival } from '../use_arrival'
import { ModalContext } from './modal_context'
import { ModalHeader, type ModalHeaderProps } from './modal_header'
import { ModalHeaderButton, type ModalHeaderButtonProps } from './modal_header_button'
import { leaveSheet } from './unsaved_changes'
import { useModalVisibility } from './use_modal_visibility'

export { ModalContext }

export interface ModalProps {
  visible?: boolean | undefined
  animationType?: PlatformModalProps['animationType']
  presentationStyle?: PlatformModalProps['presentationStyle']
  /**
   * These three are called when the person closes the sheet, in this order. iOS and browsers report the end of every
   * sheet once more, also of one that its owner has hidden: all three must bear a second call.
   */
  onClose?: (() => void) | undefined
  onRequestClose?: (() => void) | undefined
  onDismiss?: (() => void) | undefined
  /**
   * Called when the person wants to close the sheet, by the system or by its header. The sheet stays until `close` is
   * called: here the owner can ask first, or refuse. It also stays when a link opens another screen.
   */
  beforeClose?: ((close: () => void) => void) | undefined
  /** Its own ways out ask, too, before they throw away what has been changed in it. */
  asksToDiscard?: boolean | undefined
  children?: ReactNode
  /** All else is for the content, which finds it in `ModalContext`. */
  [shared: string]: unknown
}

/**
 * A page that slides up over the screen, or over another sheet. Once the person has closed it, it stays closed until
 * `visible` turns true again.
 */
function Sheet({
  visible,
  animationType = 'slide',
  presentationStyle = 'pageSheet',
  onClose,
  onRequestClose,
  onDismiss,
  asksToDiscard = false,
  children,
  ...shared
}: ModalProps) {
  const { surface0 } = useTheme()
  const { isVisible, hide } = useModalVisibility(visible)
  const [isHeld, hold] = useState(false)
  const discardThen = (close: () => void) => leaveSheet(hold, close)
  const ownersWay = isHeld ? stayOpen : shared.beforeClose
  const beforeClose = ownersWay ?? (asksToDiscard ? discardThen : undefined)

  const close = () => {
    hide()
    onClose?.()
    onRequestClose?.()
    onDismiss?.()
  }
  useCloseForVisits(isVisible && !ownersWay, close)
  useArrival(isVisible)
  return (
    <ModalContext value={{ ...shared, beforeClose, hold, isClosed: !isVisible, onClose }}>
      <PlatformModal
        visible={isVisible}
        animationType={animationType}
        presentationStyle={presentationStyle}
        // A pull downwards on an iPhone and Android's way back are easily made by mistake.
        onRequestClose={() => (ownersWay ?? discardThen)(close)}
        // Comes when the sheet has slid away: by then it may be wanted again.
        onDismiss={() => visible || close()}
      >
        <BetweenEdges backgroundColor={surface0}>{children}</BetweenEdges>
      </PlatformModal>
    </ModalContext>
  )
}

const stayOpen = () => {}

/** A link may be tapped in the sheet itself, or come from outside. The screen that it opens would lie below the sheet. */
export function useCloseForVisits(isOpen: boolean, onClose: () => void): void {
  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (!isOpen) return undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    const stopListening = appEvents.on(SCREEN_VISITED_EVENT, () => {
      // Most sheets go together with their screen: nobody is to be told then.
      clearTimeout(timer)
      timer = setTimeout(() => close(), 0)
    })
    return () => {
      stopListening()
      clearTimeout(timer)
    }
  }, [isOpen])
}

function Header(props: ModalHeaderProps) {
  const { onClose, beforeClose } = useContext(ModalContext) ?? {}
  const closeModalHandler = beforeClose ? () => beforeClose(() => onClose?.()) : onClose
  return <ModalHeader closeModalHandler={closeModalHandler} {...props} />
}

interface ContentProps extends ViewProps {
  /** For what leaves no room itself for the bar or the buttons at the phone's lower edge. */
  aboveEdge?: boolean
}

function Content({ aboveEdge = false, style, ...props }: ContentProps) {
  const { surface0 } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const room = aboveEdge && { paddingBottom: bottom }
  return <View {...props} style={[{ flex: 1, backgroundColor: surface0 }, room, style]} />
}

type HeaderDoneButtonProps = Omit<ModalHeaderButtonProps, 'text'> & {
  children: string
  style?: StyleProp<ViewStyle>
}

function HeaderDoneButton({ children, disabled, style, ...props }: HeaderDoneButtonProps) {
  return (
    <ModalHeaderButton text={children} disabled={disabled} style={[disabled && { opacity: 0.5 }, style]} {...props} />
  )
}

export const Modal = Object.assign(Sheet, { Header, Content, HeaderDoneButton })
