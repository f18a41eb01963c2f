import { Children, isValidElement, type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { BottomSheet } from '@/platform/windows/bottom_sheet'

interface OptionProps {
  label: string
  destructive?: boolean | undefined
  onPress?: (() => unknown) | undefined
}

interface MenuProps {
  isVisible: boolean
  close: () => void
  title?: string | undefined
  message?: string | undefined
  hideCancel?: boolean | undefined
  children?: ReactNode
}

/** Offers its `Option`s in the phone's own sheet, once for each opening. It draws nothing itself. */
function Menu({ isVisible, close, title, message, hideCancel, children }: MenuProps) {
  const options = Children.toArray(children).flatMap((child) =>
    isValidElement<OptionProps>(child) ? [child.props] : [],
  )
  const isOpen = useRef(false)

  const choose = useEffectEvent((label: string | undefined) => {
    close()
    options.find((option) => option.label === label)?.onPress?.()
  })
  const open = useEffectEvent(() => {
    const labels = options.map(({ label }) => label)
    const destructive = options.flatMap((option, index) => (option.destructive ? [index] : []))
    BottomSheet.showBottomSheetWithOptions(
      hideCancel ? labels : [...labels, 'Cancel'],
      title,
      message,
      hideCancel ? undefined : labels.length,
      destructive,
      (index = -1) => choose(labels[index]),
    )
  })
  useEffect(() => {
    if (isVisible && !isOpen.current) open()
    isOpen.current = isVisible
  }, [isVisible])
  return null
}

const Option = (_props: OptionProps) => null

export const BottomSheetMenu = Object.assign(Menu, { Option })
