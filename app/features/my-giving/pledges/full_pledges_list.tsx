import { useMemo } from 'react'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { useDonor, usePledges } from '@/features/giving'
import { growing } from '@/ui-foundation/lists/growing'
import { GivingList } from '../giving_layout'
import { orChurchPage } from '../web/or_church_page'
import { buildPledgesData, pledgeInfo } from './pledge_info'
import { PledgeListItem } from './pledge_list_item'

const FullPledgesList = () => (
  <>
    <ReadAhead hooks={[usePledges]} />
    <Pledges />
  </>
)

function Pledges() {
  const donors = useDonor()
  const pledges = usePledges()
  const { donations, included } = pledges
  const rows = useMemo(() => buildPledgesData(donations, included), [donations, included])
  return (
    <GivingList
      data={rows}
      emptyText="No pledges found."
      {...growing(pledges)}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <PledgeListItem info={pledgeInfo(donors, item)} />}
    />
  )
}

export const FullPledgesListWrapper = orChurchPage(FullPledgesList)
