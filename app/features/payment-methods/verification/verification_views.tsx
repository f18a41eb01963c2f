import { Button, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { TestModeBox, TestText, TestValue, type VerificationProof } from '@/features/giving'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { Field, formStyles } from '../form_parts'
import { convertACHTextToNumber, getMaskedValue, onInputChange } from './deposit_amounts'

export interface VerificationViewProps {
  orgInTestMode: boolean
  /** The service has said that it doesn't match. */
  isMismatch: boolean
  verify: (proof: VerificationProof) => void
  scrollToEnd: () => void
}

const testAmounts = [
  { label: '[32, 45]', status: 'Success', amounts: ['0.32', '0.45'] },
  { label: '[40, 60]', status: 'Failure', amounts: ['0.40', '0.60'] },
]

export function StripeMicroDepositView({ orgInTestMode, isMismatch, verify, scrollToEnd }: VerificationViewProps) {
  const [amounts, setAmounts] = useState(['', ''])
  useUnsavedChanges(amounts)
  const verifyMicroDeposits = () => verify({ amounts: amounts.map(convertACHTextToNumber) })

  return (
    <>
      <Text>Enter the amounts of the two deposits to complete your account verification.</Text>
      {orgInTestMode && (
        <TestModeBox>
          <TestText footnote>
            Tap one of the verification number sets below to pre-fill test bank account information.
          </TestText>
          <TestText footnote>You can mimic successful and failed ACH verification using the following values:</TestText>
          <TestText isHeading>Verification Numbers</TestText>
          {testAmounts.map((set) => (
            <TestValue
              key={set.label}
              text={set.label}
              status={set.status}
              onPress={() => {
                setAmounts(set.amounts)
                scrollToEnd()
              }}
            />
          ))}
        </TestModeBox>
      )}
      {['First Transaction', 'Second Transaction'].map((label, index) => (
        <Field
          key={label}
          label={label}
          placeholder="$0.00"
          keyboardType="numeric"
          maxLength={5}
          autoFocus={index === 0 && !orgInTestMode}
          value={getMaskedValue(amounts[index] ?? '')}
          onChangeText={(text) =>
            setAmounts((before) => before.map((held, at) => (at === index ? onInputChange(text) : held)))
          }
        />
      ))}
      {isMismatch && (
        <>
          <Mismatch text="The amounts provided do not match the deposits." />
          <Text>Make sure you’ve entered only the deposits and not the withdrawal that follows.</Text>
        </>
      )}
      <VerifyButton
        isReady={amounts.every(Boolean)}
        hint="Enter both verification transactions."
        onPress={verifyMicroDeposits}
      />
    </>
  )
}

export function StripeConnectionsMicrodepositDescriptorCodeView({
  orgInTestMode,
  isMismatch,
  verify,
}: VerificationViewProps) {
  const [code, setCode] = useState('')
  useUnsavedChanges(code)
  const verifySixCharacterCode = () => verify({ descriptor_code: code.toUpperCase() })

  return (
    <>
      <Text>
        Enter the 6-character code that starts with "SM" from the deposit (the code can be found as part of the
        transaction description and/or the transaction's memo field).
      </Text>
      {orgInTestMode && (
        <TestModeBox>
          <TestValue text="To verify, enter SM11AA  " onPress={() => setCode('SM11AA')} />
        </TestModeBox>
      )}
      <Field
        label=" 6-character code"
        placeholder="SMxxxx"
        maxLength={6}
        autoCapitalize="characters"
        autoFocus={!orgInTestMode}
        value={code}
        onChangeText={setCode}
      />
      {isMismatch && <Mismatch text="The code provided is incorrect." />}
      <VerifyButton
        isReady={code.length === 6}
        hint="Enter the six-digit verification code."
        onPress={verifySixCharacterCode}
      />
    </>
  )
}

function Mismatch({ text }: { text: string }) {
  const { textError } = useTheme()
  return <Text style={[formStyles.bold, { color: textError }]}>{text}</Text>
}

const VerifyButton = ({ isReady, hint, onPress }: { isReady: boolean; hint: string; onPress: () => void }) => (
  <Button
    text="Verify"
    disabled={!isReady}
    accessibilityHint={isReady ? '' : hint}
    onPress={onPress}
    style={formStyles.button}
  />
)
