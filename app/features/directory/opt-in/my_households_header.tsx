/*
 * Renders the heading and the explanatory paragraph above the household part of the form, worded
 * for one household or for several.
 */
import { Heading, space, Text } from 'brindo'
import { View } from 'react-native'

interface MyHouseholdsHeaderProps {
  /**
   * Without a name, or with an empty one, the heading reads "My households".
   */
  householdName?: string
  /**
   * Picks the paragraph alone; the heading depends on the name.
   */
  singleHousehold?: boolean
}

export const MyHouseholdsHeader = ({ householdName, singleHousehold }: MyHouseholdsHeaderProps) => (
  <View style={{ gap: space(1) }}>
    <Heading level={3}>{householdName || 'My households'}</Heading>
    <Text secondary>
      {singleHousehold
        ? 'You will appear in the directory in this household. You can set a household photo and select the details you want to share about others in your household.'
        : 'You will appear in the directory in these households. For each household, you can set a household photo and select the details you want to share about other household members.'}
    </Text>
  </View>
)
