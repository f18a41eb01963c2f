import { Avatar, Input, platformMargin, ScrollView, Select, space, Text, useTheme } from 'brindo'
import { type ReactNode, useState } from 'react'
import { View } from 'react-native'

export function GalleryForms() {
  const [name, setName] = useState('Grace "Hopper"')
  const [note, setNote] = useState('A field of several lines\ngrows with what is typed.')
  const [code, setCode] = useState('')
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(3) }}>
      <Section title="Plain">
        <Input label="Name" value={name} onChangeText={setName} />
        <Input placeholder="Nothing typed yet" />
        <Input label="Can't be changed" value="Main campus" disabled />
        <Input label="Note" value={note} onChangeText={setNote} multiline />
      </Section>
      <Section title="Large">
        <Input primary placeholder="Phone or email" value={code} onChangeText={setCode} />
        <Input secondary placeholder="Amount" keyboardType="decimal-pad" />
        <Input primary secondary value="Both: boxed" />
      </Section>
      <Section title="Choices">
        <Select title="General fund" />
        <Select label="Fund" title="A fund with a name that is much too long for one line of a phone" />
        <Select label="Campus" labelOutside title="Main campus" icon="general#cog" iconStyle={{ marginRight: 8 }} />
        <Select title="Jane Doe" image={<Avatar size={24} text="JD" />} />
        <Select label="Country" title="Can't be changed" disabled />
        <Select title="" accessibilityLabel="Empty" />
      </Section>
    </ScrollView>
  )
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  const { text3 } = useTheme()
  return (
    <View style={{ gap: space(1) }}>
      <Text footnote style={{ color: text3 }}>
        {title}
      </Text>
      {children}
    </View>
  )
}
