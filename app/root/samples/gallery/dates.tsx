import { Heading, platformMargin, ScrollView, space, Text } from 'brindo'
import { date, dates, datetime, type Options, time } from 'datetime-fmt'
import { View } from 'react-native'

const churches: Record<string, Options> = {
  'Grace, Los Angeles: month first, 12 hours': { timeZone: 'America/Los_Angeles', dateFirst: false, hour12: true },
  'Riverside, London: day first, 24 hours': { timeZone: 'Europe/London', dateFirst: true, hour12: false },
}

const inDays = (days: number) => new Date(Date.now() + days * 86_400_000)

const examples: Record<string, (church: Options) => string> = {
  'One date': (church) => date('2024-03-03T09:00:00', church),
  'With its year': (church) => date('2024-03-03T09:00:00', { ...church, year: true }),
  'A few days': (church) => date('2024-03-03', '2024-03-05', church),
  'Over New Year': (church) => date('2023-12-30', '2024-01-02', church),
  'Several dates': (church) => dates(['2024-03-24', '2024-03-31', '2024-04-07'], church),
  'A service': (church) => time('2024-03-03T09:00:00', '2024-03-03T10:30:00', church),
  'A retreat': (church) => datetime('2024-03-03T09:00:00', '2024-03-05T17:00:00', church),
  Short: (church) => datetime('2024-03-03T09:00:00', { ...church, style: 'short' }),
  Abbreviated: (church) => datetime('2024-03-03T09:00:00', { ...church, style: 'abbreviated' }),
  Long: (church) => datetime('2024-03-03T09:00:00', { ...church, style: 'long' }),
  Tomorrow: (church) => datetime(inDays(1), { ...church, style: 'relative' }),
  'In three days': (church) => datetime(inDays(3), { ...church, style: 'relative' }),
}

export function GalleryDates() {
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin }}>
      {Object.entries(churches).map(([name, church]) => (
        <View key={name} style={{ marginBottom: space(4) }}>
          <Heading level={3}>{name}</Heading>
          {Object.entries(examples).map(([title, write]) => (
            <View key={title} style={{ flexDirection: 'row', paddingVertical: space(0.5) }}>
              <Text style={{ width: 130 }}>{title}</Text>
              <Text style={{ flex: 1 }}>{write(church)}</Text>
            </View>
          ))}
        </View>
      ))}
    </ScrollView>
  )
}
