/*
 * Puts the heading and the hints around the signed-in person's own block of choices, for use in
 * the forms with and without households.
 */
import { Heading, space, Text } from 'brindo'
import { View } from 'react-native'
import type { OptInPersonData } from '../opt_in_records'
import { OptInInfo } from './opt_in_info'

interface OptInHouseholdPrimaryProps {
  personData: OptInPersonData
  /**
   * Receives the whole changed record, not just the field that changed, so the owner can put it in
   * place of the old one.
   */
  updatePrimaryPersonHandler: (personData: OptInPersonData) => void
}

export const OptInHouseholdPrimary = ({ personData, updatePrimaryPersonHandler }: OptInHouseholdPrimaryProps) => (
  <View style={{ gap: space(1) }}>
    <Heading level={3}>My information</Heading>
    <Text secondary>Select the information you want to share with other members of the directory.</Text>
    <OptInInfo personData={personData} onUpdate={updatePrimaryPersonHandler} />
    <Text footnote>
      If any of your information is incorrect, you'll want to edit your profile before selecting what to share
    </Text>
  </View>
)
