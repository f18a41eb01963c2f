import { useFocusEffect } from '@react-navigation/native'
import { type ReactNode, useCallback, useState } from 'react'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { shownHeader } from './page_header'

/** Pages that send on to each other would do so for ever. Like browsers, the app gives up after some. */
const MOST_IN_A_ROW = 5
const ROW_PAUSE = 1000

let inARow = 0
let lastFollowed = 0

function leadsInARing(): boolean {
  const now = Date.now()
  inARow = now - lastFollowed < ROW_PAUSE ? inARow + 1 : 1
  lastFollowed = now
  return inARow > MOST_IN_A_ROW
}

interface RedirectProps {
  navigation: AppNavigation
  address: string
  notFound: ReactNode
}

/** Lets the screen of another address take the place of this one, once the person is here. */
export function Redirect({ navigation, address, notFound }: RedirectProps) {
  const [isRing, setIsRing] = useState(false)
  useFocusEffect(
    useCallback(() => {
      if (leadsInARing()) {
        navigation.setOptions(shownHeader)
        setIsRing(true)
        return
      }
      proposeVisit(address, { actionType: 'replace' })
      // A web page opens above the app: without this, an empty screen would be left below it.
      if (!navigation.isFocused()) return
      if (navigation.canGoBack()) navigation.goBack()
      else navigation.replace('ChurchHome')
    }, [navigation, address]),
  )
  return isRing ? notFound : null
}
