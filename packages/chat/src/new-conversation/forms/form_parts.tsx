import { FlashList } from '@shopify/flash-list'
import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import { Banner } from '../../display/banners/banner'
import { ChildNotice } from '../../display/child_notice'
import { Heading } from '../../display/heading'
import { type MemberResource, Person } from '../../display/person'
import { Text } from '../../display/text'
import { chatPluralize } from '../../text/pluralize'
import { useChatTheme } from '../../theme/theme_context'

interface FormListProps {
  memberData: MemberResource[]
  /** Scrolls with the members. */
  FormContent: ReactElement
  loadingMore?: boolean
  listEmptyText?: string
  onEndReached?: () => void
}

export function FormList({
  memberData,
  FormContent,
  loadingMore,
  listEmptyText = 'No members found',
  onEndReached,
}: FormListProps) {
  const color = useChatTheme().colors.textColorDefaultSecondary
  const remark = (text: string) => <Text style={[styles.remark, { color }]}>{text}</Text>
  return (
    <FlashList
      data={memberData}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <Person person={item} style={styles.member} />}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={{ disabled: true }}
      ListHeaderComponent={FormContent}
      ListEmptyComponent={remark(listEmptyText)}
      ListFooterComponent={loadingMore ? remark('Loading more...') : null}
      onEndReached={onEndReached}
    />
  )
}

export const Divider = () => (
  <View style={{ borderBottomWidth: 1, borderBottomColor: useChatTheme().colors.fillColorNeutral050Base }} />
)

interface MemberSectionProps {
  count: number
  childMembers: MemberResource[]
  showChildren: boolean
  failure: string | false
}

export const MemberSection = ({ count, childMembers, showChildren, failure }: MemberSectionProps) => (
  <View style={styles.members}>
    <Heading variant="h3">{`${chatPluralize(count, 'member')} selected`}</Heading>
    {childMembers.length > 0 && (
      <ChildNotice childMembers={childMembers} showMembers={showChildren} style={styles.notice} />
    )}
    {failure && <Banner appearance="error" description={failure} style={styles.notice} />}
  </View>
)

export const formStyles = StyleSheet.create({
  section: { padding: 16, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
})

const styles = StyleSheet.create({
  member: { paddingHorizontal: 16, paddingBottom: 12 },
  remark: { padding: 16, textAlign: 'center' },
  members: { padding: 16 },
  notice: { marginTop: 16 },
})
