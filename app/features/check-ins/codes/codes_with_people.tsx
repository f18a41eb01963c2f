import { FlashList } from '@shopify/flash-list'
import type { ReactElement } from 'react'
import { type CheckIn, securityCodeOf } from '../data/records'
import { SecurityBarCode } from './security_bar_code'

interface CodesWithPeopleProps {
  checkIns: CheckIn[]
  /** In the order in which they are shown. */
  securityCodes: string[]
  isOut: (checkIn: CheckIn) => boolean
  renderPerson: (checkIn: CheckIn) => ReactElement
}

/** Each code above those whom it releases. It goes when they are out. */
export function CodesWithPeople({ checkIns, securityCodes, isOut, renderPerson }: CodesWithPeopleProps) {
  const rows = securityCodes.flatMap((code) => {
    const released = checkIns.filter((checkIn) => securityCodeOf(checkIn) === code)
    return released.every(isOut) ? released : [code, ...released]
  })
  return (
    <FlashList<string | CheckIn>
      data={rows}
      keyExtractor={(row) => (typeof row === 'string' ? `code ${row}` : row.id)}
      getItemType={(row) => typeof row}
      renderItem={({ item }) =>
        typeof item === 'string' ? <SecurityBarCode securityCode={item} hideCompletedMessage /> : renderPerson(item)
      }
    />
  )
}
