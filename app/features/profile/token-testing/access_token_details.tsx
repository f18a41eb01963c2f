import { useCallback, useEffect, useState } from 'react'
import { keys } from '@/core-services/tokens/keys'
import type { TokenRecord } from '@/core-services/tokens/token_record'
import { inPhoneZone, type Moment } from '@/date-formatting/zoned_time'
import { Alert } from '@/platform/windows/alert'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { ActionRow } from '@/ui-foundation/lists/settings_rows'
import { SettingsPage } from '../settings/settings_page'
import { expiryText, FactsCard, timeText, tokenLines } from './token_facts'

/** For testers: lets the stored access key run out. */
export function AccessTokenDetails() {
  const [token, setToken] = useState<TokenRecord>()
  const read = useCallback(() => keys.readAccessTokenFromStorage().then(setToken, () => setToken(undefined)), [])
  useEffect(() => void read(), [read])

  async function expire(expiresAt: number) {
    try {
      if (!token) throw new Error('No token available')
      await keys.expireAccessTokenForTesting(expiresAt - token.expires_in)
      Alert.alert('Success!')
    } catch (error) {
      Alert.alert('Error', (error as Error).message)
    }
    await read()
  }

  const offer = (time: Moment) =>
    Alert.alert('Are you sure?', `This will expire the access token on ${timeText(time.unix())}`, [
      { text: 'Cancel', style: 'cancel', isPreferred: true },
      { text: 'Expire', style: 'destructive', onPress: () => expire(time.unix()) },
    ])

  return (
    <SettingsPage>
      <FactsCard title="Current token" lines={[`Expires: ${expiryText(token) ?? ''}`, ...tokenLines(token)]} />
      <ListSegment variant="no-surface" heading="Expiration options">
        <ActionRow text="Make 100 days old" onPress={() => offer(inPhoneZone().subtract(100, 'days'))} />
        <ActionRow text="Expire in 2 minutes" onPress={() => offer(inPhoneZone().add(2, 'minutes'))} />
      </ListSegment>
    </SettingsPage>
  )
}
