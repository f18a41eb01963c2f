import {
  ActionBar,
  Avatar,
  Badge,
  type BadgeTheme,
  Banner,
  Card,
  Checkbox,
  Icon,
  Image,
  platformMargin,
  ScrollView,
  Spinner,
  Text,
  useTheme,
} from 'brindo'
import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { samplePicture } from '../sample_picture'

const badgeThemes: BadgeTheme[] = ['default', 'info', 'success', 'warning', 'error', 'featured', 'confidential']

export function GalleryDisplay() {
  const { text3 } = useTheme()
  const [checked, setChecked] = useState(true)
  return (
    <ScrollView contentContainerStyle={{ gap: 16 }}>
      <Line>
        {badgeThemes.map((theme) => (
          <Badge key={theme} theme={theme} label="3">
            {theme}
          </Badge>
        ))}
      </Line>
      <View>
        <Banner>The office is closed on Monday.</Banner>
        <Banner type="warning">Registration ends tomorrow at 5pm, and only a few places are left for children.</Banner>
        <Banner type="error">Your card has expired.</Banner>
        <Banner type="success">Your gift has been received.</Banner>
      </View>
      <Line>
        <Avatar image={samplePicture} size={56} />
        <Avatar size={56} />
        <View style={{ width: 56, height: 56 }}>
          <Spinner />
        </View>
        <Image source={{ uri: 'https://kirkway.invalid/missing.png' }} style={{ width: 100, height: 56 }} />
      </Line>
      <Line>
        <Icon name="general#check-circle" size={24} style={{ color: text3 }} />
        <Icon name="kirkway#constructor" size={24} style={{ color: text3 }} />
        <Icon name="church" type="FontAwesome6Pro" solid size={24} style={{ color: text3 }} />
        <Icon name="calendar" type="FontAwesome6Pro" size={24} style={{ color: text3 }} />
        <Icon name="megaphone" type="FontAwesome6Pro" size={24} style={{ color: text3 }} />
        <Icon name="arrow-back" type="Material" size={24} style={{ color: text3 }} />
        <Icon name="chevron-left" type="Feather" size={24} style={{ color: text3 }} />
      </Line>
      <Line>
        <Checkbox checked={checked} onCheckedChange={setChecked} label={<Text>Remember me</Text>} />
        <Checkbox disabled label={<Text>Not for you</Text>} />
      </Line>
      <View style={{ gap: 16, paddingHorizontal: platformMargin }}>
        <Card
          image={samplePicture}
          heading={'Lunch after "church" in the great hall, for everyone who would like to stay'}
          description="Sunday, 12:30pm"
          footnote="Main campus"
          badge={[{ label: 'Signups available', theme: 'success' }, false, { label: 'Free' }]}
        />
        <Card
          heading="Choir"
          description="Every Thursday"
          placeholder={<Icon name="church" type="FontAwesome6" size={48} style={{ color: text3 }} />}
        />
        <Card secondary image={samplePicture} heading="Walk in the hills" description="Saturday" footnote="Youth" />
      </View>
      <ActionBar message="Have a new member?" infoText="Add them to this group now." buttonText="Add" />
    </ScrollView>
  )
}

const Line = ({ children }: { children: ReactNode }) => (
  <View
    style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, paddingHorizontal: platformMargin }}
  >
    {children}
  </View>
)
