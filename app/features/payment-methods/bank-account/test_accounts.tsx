import { inGroupsOfFour, TestModeBox, TestText, TestValue } from '@/features/giving'
import type { TypedAccount } from './bank_account'

const routingNumber = '110000000'

const statuses = [
  ['000123456789', 'Success'],
  ['000111111116', 'Failure upon use'],
  ['000111111113', 'Account closed'],
  ['000222222227', 'NSF/insufficient funds'],
  ['000333333335', 'Debit not authorized'],
  ['000444444440', 'Invalid currency'],
] as const

export const TestAccounts = ({ onPick }: { onPick: (numbers: Partial<TypedAccount>) => void }) => (
  <TestModeBox>
    <TestText footnote>Tap on the account number below to pre-fill test bank account information.</TestText>
    <TestText footnote>
      You can mimic successful and failed ACH charges using the following bank routing and account numbers:
    </TestText>
    <TestText isHeading>Routing Number</TestText>
    <TestValue text={`${routingNumber} `} onPress={() => onPick({ routingNumber })} />
    <TestText isHeading>Account Number</TestText>
    {statuses.map(([accountNumber, status]) => (
      <TestValue
        key={accountNumber}
        text={inGroupsOfFour(accountNumber)}
        status={status}
        onPress={() => onPick({ routingNumber, accountNumber })}
      />
    ))}
  </TestModeBox>
)
