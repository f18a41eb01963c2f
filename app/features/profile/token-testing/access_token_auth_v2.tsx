import { type TokenRecord, tokenAgeInSeconds } from '@/core-services/tokens/token_record'
import { tokenStore, useAuthState } from '@/core-services/tokens/token_store'
import { Alert } from '@/platform/windows/alert'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { ActionRow } from '@/ui-foundation/lists/settings_rows'
import { SettingsPage } from '../settings/settings_page'
import { expiryText, FactsCard, tokenLines } from './token_facts'

const DAY = 24 * 3600

const updateTokensExpiration = (token: TokenRecord, days: number): TokenRecord => ({
  ...token,
  created_at: Math.floor(Date.now() / 1000) - days * DAY,
})

async function setAge(days: number): Promise<void> {
  const { authType, authToken, storageId } = tokenStore
  if (!storageId) return Alert.alert('Error', 'No token key available')
  if (!authToken) return Alert.alert('Error', 'No token available')
  try {
    await tokenStore.setAuth(authType, updateTokensExpiration(authToken, days), storageId)
    Alert.alert('Success', `Token age set to ${days} days and updated in memory`)
  } catch (error) {
    Alert.alert('Error', `Failed to store test token: ${error}`)
  }
}

const offerAge = (days: number) => () =>
  Alert.alert('Custom Age', `Set token age to ${days} days?`, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Set', onPress: () => setAge(days) },
  ])

const explanation = [
  'This screen tests the new authentication flow where /oauth/token endpoints return "invalid_grant" errors instead of animal hints (BABOON/CAPUCHIN).',
  '• Tokens < 90 days old → Security message',
  '• Tokens ≥ 90 days old → 90-day message',
]

/** For testers: ages the session's token. */
export function AccessTokenAuthV2() {
  const { authToken, storageId } = useAuthState()
  const token = storageId ? authToken : undefined
  const age = token ? tokenAgeInSeconds(token) / DAY : 0
  const facts = [
    `Expires: ${expiryText(token) ?? 'Unknown'}`,
    `Age: ${age.toFixed(1)} days`,
    `Expected behavior: ${age >= 90 ? '90-day message' : 'Security message'}`,
    ...tokenLines(token),
  ]
  return (
    <SettingsPage>
      <FactsCard title="Current Auth V2 Token" lines={facts} />
      <ListSegment variant="no-surface" heading="Token Age Testing">
        <ActionRow
          text="Test 89-day token"
          footnote="Should trigger security message (< 90 days)"
          onPress={offerAge(89)}
        />
        <ActionRow
          text="Test 91-day token"
          footnote="Should trigger 90-day message (≥ 90 days)"
          onPress={offerAge(91)}
        />
      </ListSegment>
      <ListSegment variant="no-surface" heading="Custom Age Testing">
        <ActionRow text="1 day old (fresh token)" onPress={offerAge(1)} />
        <ActionRow text="45 days old (security message)" onPress={offerAge(45)} />
        <ActionRow text="120 days old (90-day message)" onPress={offerAge(120)} />
      </ListSegment>
      <FactsCard title="Auth V2 Flow Testing" lines={explanation} />
    </SettingsPage>
  )
}
