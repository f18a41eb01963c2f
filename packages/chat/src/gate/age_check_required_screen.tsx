import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Avatar } from '../display/avatars/avatar'
import { Banner } from '../display/banners/banner'
import { Button, type ButtonProps } from '../display/buttons/button'
import { Heading } from '../display/heading'
import { Icon } from '../display/icon'
import { Text } from '../display/text'
import { useSingleFlight } from '../service/requests/single_flight'
import { date } from '../text/dates'
import { MAX_FONT_SIZE_MULTIPLIER_LANDMARK, platformFontWeightBold } from '../theme/constants'
import { useAtFontScaleBreakpoint, useFontScale } from '../theme/font_scale'
import { useChatTheme } from '../theme/theme_context'
import { calculateAge, MINIMUM_AGE, today, useSubmitAgeCheck } from './age_check'
import { AgeCheckSelectBirthdateModal } from './birthdate_modal'
import { Card } from './card'
import { useChatCurrentPerson } from './current_person'

const birthdateText = (birthdate: Date) => date(birthdate, { style: 'standard', year: true, timeZone: 'UTC' })

export function AgeCheckRequiredScreen() {
  const { colors } = useChatTheme()
  const [birthdate, setBirthdate] = useState<Date>()
  const [workingDate, setWorkingDate] = useState(today)
  const [isChoosing, setIsChoosing] = useState(false)
  const choose = () => {
    setWorkingDate(birthdate ?? today())
    setIsChoosing(true)
  }
  const close = () => setIsChoosing(false)

  return (
    <ScrollView style={{ backgroundColor: colors.surfaceColor080 }} contentContainerStyle={styles.screen}>
      <View style={styles.row}>
        <Icon name="general.exclamationTriangle" size={20} color={colors.statusErrorIcon} />
        <Heading variant="h2" style={styles.fill}>
          Your age is required to use chat
        </Heading>
      </View>
      <Text>To help protect those who may be underage, we need to verify your birthdate.</Text>
      <ProfileCard birthdate={birthdate} onChoose={choose} />
      {birthdate && <ConfirmationCard birthdate={birthdate} />}
      <Text variant="tertiary">
        Your birthdate will be added to your profile, but it is only visible to church administrators. It will not be
        shared with other church members, unless you give permission.
      </Text>
      <AgeCheckSelectBirthdateModal
        visible={isChoosing}
        value={workingDate}
        onChange={setWorkingDate}
        onSubmit={setBirthdate}
        onRequestClose={close}
        onDismiss={close}
      />
    </ScrollView>
  )
}

function ProfileCard({ birthdate, onChoose }: { birthdate: Date | undefined; onChoose: () => void }) {
  const { name, avatar } = useChatCurrentPerson()
  const isLarge = useAtFontScaleBreakpoint()
  const editButton = birthdate && (
    <Button
      title="Edit"
      variant="outline"
      size="sm"
      accessibilityHint="Choose a new birthdate for your profile"
      style={isLarge && styles.centred}
      onPress={onChoose}
    />
  )
  return (
    <Card>
      <Heading variant="h3">My profile</Heading>
      <View style={styles.row}>
        <Avatar size="lg" sourceUri={avatar} />
        <View style={styles.fill}>
          <Text variant="tertiary" numberOfLines={1} style={styles.bold}>
            {name}
          </Text>
          <Text variant="tertiary">
            <Text variant="tertiary" style={styles.bold}>
              Birthdate:
            </Text>{' '}
            {birthdate ? birthdateText(birthdate) : 'Missing'}
          </Text>
        </View>
        {!isLarge && editButton}
      </View>
      {isLarge && editButton}
      {!birthdate && (
        <WideButton title="Add birthdate" accessibilityHint="Choose a birthdate for your profile" onPress={onChoose} />
      )}
    </Card>
  )
}

function ConfirmationCard({ birthdate }: { birthdate: Date }) {
  const { submitAgeCheck, isPending, isSuccess } = useSubmitAgeCheck()
  const submit = useSingleFlight(() => submitAgeCheck(birthdate))
  const age = calculateAge(birthdate)
  const description = `Your birthdate is ${birthdateText(birthdate)} and you are ${age} years old. Is that correct?`
  return (
    <Card>
      <Heading variant="h3">Age confirmation</Heading>
      {age < MINIMUM_AGE ? <Banner appearance="warning" description={description} /> : <Text>{description}</Text>}
      <WideButton title="Yes, update my profile" disabled={isPending || isSuccess} onPress={submit} />
    </Card>
  )
}

/** Its words stay on one line of the card, however large the text. */
const WideButton = (props: ButtonProps) => (
  <Button
    size="lg"
    maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER_LANDMARK}
    contentWrapperStyles={useFontScale() > 1 && styles.narrowInset}
    accessibilityShowsLargeContentViewer
    accessibilityLargeContentTitle={props.title}
    style={styles.centred}
    {...props}
  />
)

const styles = StyleSheet.create({
  screen: { padding: 16, paddingBottom: 48, gap: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
  bold: { fontWeight: platformFontWeightBold },
  centred: { alignSelf: 'center', maxWidth: '100%' },
  narrowInset: { paddingHorizontal: 12 },
})
