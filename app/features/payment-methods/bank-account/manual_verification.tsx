import { useIsFocused, usePreventRemove } from '@react-navigation/native'
import { Button, Select, space, Text } from 'brindo'
import { type ComponentRef, useRef, useState } from 'react'
import { Image, type TextInput, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import verificationImage from '@/assets/giving/verification.png'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useWrite } from '@/core-services/query-cache/writes'
import { useCurrentPerson } from '@/core-services/session/session_context'
import {
  DonationsManager,
  incompleteAlert,
  PickerSheet,
  SecurityNote,
  useGivingOrg,
  useNoScreenshots,
} from '@/features/giving'
import { SafeAreaView } from '@/platform/device/display'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { openURL } from '@/platform/navigation/links'
import { SECURITY_URL } from '@/ui-foundation/app_links'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { Field, formStyles } from '../form_parts'
import { accountAddition, problemWith, type TypedAccount } from './bank_account'
import { TestAccounts } from './test_accounts'

type AccountType = TypedAccount['accountHolderType']

export function ManualVerification({ navigation }: ScreenProps<'ManualVerification'>) {
  const { attributes } = useCurrentPerson()
  const org = useGivingOrg({ refetchOnMount: true })
  const [untouched] = useState<TypedAccount>({
    accountHolderName: attributes?.['name'] ?? '',
    accountHolderType: 'Individual',
    routingNumber: '',
    accountNumber: '',
  })
  const [account, setAccount] = useState(untouched)
  const isInFront = useIsFocused()
  const addition = useWrite(accountAddition(account), () => {
    setAccount(untouched)
    // Who has gone on finds the account in the list.
    if (navigation.isFocused()) navigation.navigate('BankAccountSubmitted')
  })
  // Whoever left now would never learn the outcome, and add the account twice.
  usePreventRemove(addition.isSending && isInFront, () => {})
  const typePicker = useModal()
  const page = useRef<ComponentRef<typeof KeyboardAwareScrollView>>(null)
  const routingInput = useRef<ComponentRef<typeof TextInput>>(null)
  const accountInput = useRef<ComponentRef<typeof TextInput>>(null)
  useNoScreenshots()

  const hasChanges = useUnsavedChanges(account)
  const change = (changes: Partial<TypedAccount>) => setAccount((before) => ({ ...before, ...changes }))

  function submitAccount() {
    if (!navigation.isFocused()) return
    const problem = problemWith(account)
    if (problem) incompleteAlert(problem)
    else addition.send({ stripe_type: 'bank_account', last4: account.accountNumber.slice(-4) })
  }

  function closeTypePicker() {
    typePicker.close()
    routingInput.current?.focus()
  }
  function fillIn(numbers: Partial<TypedAccount>) {
    change(numbers)
    page.current?.scrollToEnd()
  }

  return (
    <SendingForm of={addition} hasChanges={hasChanges}>
      <SafeAreaView edges={['bottom']} style={{ flex: 1 }}>
        <KeyboardAwareScrollView ref={page} contentContainerStyle={formStyles.page}>
          <Image source={verificationImage} resizeMode="contain" style={formStyles.picture} />
          <Text style={formStyles.centred}>
            We’ll make two deposits of less than $1 to your bank account in the next few days. Once you see the
            transactions, come back and enter the amounts to complete your account verification.
          </Text>
          <Text tertiary style={formStyles.centred}>
            The deposits will be recovered shortly after in a single withdrawal.
          </Text>
          {DonationsManager.isOrgInTestMode(org) && <TestAccounts onPick={fillIn} />}
          <Field
            label="Account Holder"
            value={account.accountHolderName}
            onChangeText={(accountHolderName) => change({ accountHolderName })}
            returnKeyType="next"
            onSubmitEditing={() => routingInput.current?.focus()}
          />
          <View style={{ gap: space(0.5) }}>
            <Select label="Account Type" labelOutside title={account.accountHolderType} onPress={typePicker.open} />
          </View>
          <Field
            ref={routingInput}
            label="Routing Number"
            value={account.routingNumber}
            onChangeText={(routingNumber) => change({ routingNumber })}
            returnKeyType="next"
            onSubmitEditing={() => accountInput.current?.focus()}
          />
          <Field
            ref={accountInput}
            label="Account Number"
            value={account.accountNumber}
            onChangeText={(accountNumber) => change({ accountNumber })}
            returnKeyType="done"
            onSubmitEditing={submitAccount}
          />
          <SecurityNote
            text=" Your account information is sent and stored securely."
            onLearnMore={() => openURL(SECURITY_URL).catch(LogManager.error)}
          />
          <Button secondary text="Next" onPress={submitAccount} style={formStyles.button} />
        </KeyboardAwareScrollView>
      </SafeAreaView>
      <PickerSheet name="Account Type" isVisible={typePicker.isVisible} close={closeTypePicker}>
        <AccountTypesList
          selectedType={account.accountHolderType}
          onPress={(accountHolderType) => {
            change({ accountHolderType })
            closeTypePicker()
          }}
        />
      </PickerSheet>
    </SendingForm>
  )
}

const AccountTypesList = ({
  selectedType,
  onPress,
}: {
  selectedType: AccountType
  onPress: (type: AccountType) => void
}) =>
  (['Individual', 'Company'] as const).map((type) => (
    <OptionListItem
      key={type}
      accessibilityRole="radio"
      name={type}
      selected={type === selectedType}
      onPress={() => onPress(type)}
    />
  ))
