import { Text } from 'brindo'
import { useState } from 'react'
import { formatCalendarDate } from '@/date-formatting/calendar_dates'
import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { growing } from '@/ui-foundation/lists/growing'
import { Modal } from '@/ui-foundation/modal/modal'
import { GivingList, GivingRow } from '../giving_layout'
import { orChurchPage } from '../web/or_church_page'
import { StatementViewer } from './statement_viewer'
import { type Statement, signedStatementAddress, useStatements } from './statements_api'

function FullStatementsList() {
  const statements = useStatements()
  const [shown, setShown] = useState<{ url: string; title: string }>()
  const close = () => setShown(undefined)

  async function open(statement: Statement) {
    const url = await signedStatementAddress(statement)
    if (url) setShown({ url, title: statement.attributes.name })
  }
  return (
    <>
      <GivingList
        data={statements.records}
        emptyText="No statements."
        {...growing(statements)}
        refreshControl={<PullToRefresh refreshing={statements.isPulled} onRefresh={() => void statements.pull()} />}
        renderItem={({ item }) => <StatementsListItem item={item} onPress={() => open(item)} />}
      />
      <Modal visible={!!shown} onClose={close}>
        {shown && <StatementViewer key={shown.url} {...shown} closeModal={close} />}
      </Modal>
    </>
  )
}

export const FullStatementsListWrapper = orChurchPage(FullStatementsList)

function StatementsListItem({ item, onPress }: { item: Statement; onPress: () => void }) {
  const { name, starts_on, ends_on } = item.attributes
  const days = [starts_on, ends_on].flatMap((day) => (day ? formatCalendarDate(day, DateTimeManager.dateMDYYYY()) : []))
  return (
    <GivingRow accessibilityRole="button" onPress={onPress}>
      <Text>{name}</Text>
      <Text tertiary numberOfLines={1}>
        {days.join(' - ')}
      </Text>
    </GivingRow>
  )
}
