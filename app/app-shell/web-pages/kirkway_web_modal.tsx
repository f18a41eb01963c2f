import { useState } from 'react'
import { isWindowOpen } from '@/platform/windows/modal'
import { isKirkwayDomain } from '../addresses/address_predicates'
import { WebModal } from './web_modal'
import { WebScreens, type WebScreensProps } from './web_screens'

/** Shows a web page above the app: the church's under a header of the app, others in a browser. */
export function KirkwayWebModal(props: WebScreensProps) {
  const { url, onDismiss } = props
  const isOpen = url !== undefined
  const [last, setLast] = useState({ isOpen: false, isAboveWindow: false })
  // The chat or a sheet may lie above the app. The browser comes above them all.
  if (isOpen !== last.isOpen) setLast({ isOpen, isAboveWindow: isOpen && isWindowOpen() })
  return isOpen && (last.isAboveWindow || !isKirkwayDomain(url)) ? (
    <WebModal url={url} onDismiss={onDismiss} />
  ) : (
    <WebScreens {...props} />
  )
}
