import { useState } from 'react'
import { Button, type ButtonProps } from '../display/buttons/button'
import { IconButton } from '../display/buttons/icon_button'
import { TextButton } from '../display/buttons/text_button'
import { TextInlineButton } from '../display/buttons/text_inline_button'
import { ToggleButton } from '../display/buttons/toggle_button'
import { Text } from '../display/text'
import { MAX_FONT_SIZE_MULTIPLIER } from '../theme/constants'
import { textVariants } from './sample_data'
import { onPress, Row, ShowcaseGroup } from './showcase_parts'

function ButtonRow({ withIcons, ...props }: Omit<ButtonProps, 'title'> & { withIcons?: boolean }) {
  const shared = (title: string) => ({ ...props, onPress, title: props.disabled ? 'Disabled' : title })
  const icons = (names: Partial<ButtonProps>) =>
    withIcons && { ...names, maxFontSizeMultiplier: MAX_FONT_SIZE_MULTIPLIER }
  return (
    <Row>
      <Button size="sm" {...shared('Default')} {...icons({ iconNameLeft: 'general.plus' })} />
      <Button size="md" {...shared('Default')} {...icons({ iconNameRight: 'kirkway.sort' })} />
      <Button
        size="lg"
        appearance="danger"
        {...shared('Danger')}
        {...icons({ iconNameLeft: 'groups.cards', iconNameRight: 'general.downChevron' })}
      />
    </Row>
  )
}

function IconButtonRow(state: { disabled?: boolean; loading?: boolean }) {
  const shared = {
    ...state,
    onPress,
    name: 'general.paperclip',
    accessibilityLabel: 'Add attachment',
    accessibilityHint: "Opens your device's image gallary",
  }
  return (
    <Row>
      <IconButton {...shared} size="md" />
      <IconButton {...shared} size="lg" appearance="danger" />
      <IconButton {...shared} size="xl" appearance="interaction" />
      <IconButton {...shared} size="xxl" iconStyle={{ color: 'purple' }} />
      <IconButton {...shared} size="xxxl" />
    </Row>
  )
}

const TextButtonRow = (props: { children: string; appearance?: 'danger'; disabled?: boolean }) => (
  <Row>
    {textVariants.map((variant) => (
      <TextButton key={variant} variant={variant} onPress={onPress} {...props} />
    ))}
  </Row>
)

export function PressablesSection() {
  const [filter, setFilter] = useState('Groups')
  const toggle = (title: string) => ({ title, active: title === filter, onPress: () => setFilter(title) })
  return (
    <>
      <ShowcaseGroup
        title="Button"
        description="Filled or outlined, primary or danger, disabled or loading, with icons on either side."
      >
        <ButtonRow />
        <ButtonRow disabled />
        <ButtonRow withIcons />
        <ButtonRow loading />
        <ButtonRow variant="outline" />
        <ButtonRow variant="outline" withIcons />
        <ButtonRow variant="outline" withIcons disabled />
        <ButtonRow variant="outline" withIcons loading />
      </ShowcaseGroup>
      <ShowcaseGroup
        title="ToggleButton"
        description="Active or not, as its caller says. It takes icons and all that a pressable takes."
      >
        <Row>
          <ToggleButton {...toggle('Groups')} accessibilityLabel="Filter to group conversations" />
          <ToggleButton {...toggle('Teams')} accessibilityLabel="Filter to team conversations" />
          <ToggleButton
            {...toggle('More')}
            accessibilityLabel="View more filters"
            iconNameRight="general.threeReducingHorizontalBars"
          />
        </Row>
      </ShowcaseGroup>
      <ShowcaseGroup
        title="IconButton"
        description="iconStyle gives other colours and sizes. It needs a label: an icon tells a screen reader nothing."
      >
        <IconButtonRow />
        <IconButtonRow disabled />
        <IconButtonRow loading />
      </ShowcaseGroup>
      <ShowcaseGroup title="TextButton" description="Default, danger or disabled, in every variant of text.">
        <TextButtonRow>Default</TextButtonRow>
        <TextButtonRow appearance="danger">Danger</TextButtonRow>
        <TextButtonRow disabled>Disabled</TextButtonRow>
      </ShowcaseGroup>
      <ShowcaseGroup title="TextInlineButton" description="A button inside running text.">
        <Row style={{ justifyContent: 'flex-start' }}>
          {textVariants.map((variant) => (
            <Text key={variant} variant={variant}>
              A sentence may hold <TextInlineButton {...{ variant, onPress }}>default button text</TextInlineButton>, or
              else{' '}
              <TextInlineButton {...{ variant, onPress }} appearance="danger">
                danger button text
              </TextInlineButton>
              , and even{' '}
              <TextInlineButton {...{ variant, onPress }} disabled>
                disabled button text
              </TextInlineButton>
              .
            </Text>
          ))}
        </Row>
      </ShowcaseGroup>
    </>
  )
}
