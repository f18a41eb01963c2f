import { platformMargin, space, useIsCramped, useTheme } from 'brindo'
import { Children, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { useWindowDimensions } from '@/platform/device/display'
import { ModalSelect } from '@/ui-foundation/lists/modal_select'
import type { ApplyTo } from '../services_api'
import { animateNextLayout, CustomDateTimePicker, FormRow, pickersAreInline, Toggle } from './form_parts'
import {
  APPLY_TO_OPTIONS,
  EXPIRATION_OPTIONS,
  FREQUENCY_OPTIONS,
  getIntervalOptions,
  getPeriodOptions,
  getTextForOption,
  type Option,
  type Recurrence,
  withPeriod,
} from './recurrence'
import { longDate } from './wall_time'

interface BlockoutRecurrenceSectionProps {
  recurrence: Recurrence
  setRecurrence: (recurrence: Recurrence) => void
  startDate: Date
  endDate: Date
}

export function BlockoutRecurrenceSection(props: BlockoutRecurrenceSectionProps) {
  const { recurrence, setRecurrence, startDate, endDate } = props
  const { frequency, period, interval, until } = recurrence
  const { borderContrastLow } = useTheme()
  const { width } = useWindowDimensions()
  const [isPickingUntil, setIsPickingUntil] = useState(false)
  const isMonthly = period === 'monthly'
  const setUntil = (day: Date | null) => setRecurrence({ ...recurrence, until: day })

  const handleShowUntilDatePicker = () => {
    if (pickersAreInline) animateNextLayout()
    setIsPickingUntil(!isPickingUntil)
  }
  const untilButton = until && (
    <Toggle text={longDate(until)} isExpanded={isPickingUntil} onPress={handleShowUntilDatePicker} />
  )
  return (
    <>
      <ButtonRow>
        <Choice
          value={frequency}
          options={FREQUENCY_OPTIONS}
          onChoose={(chosen) => setRecurrence({ ...recurrence, frequency: chosen })}
        />
        <Choice
          value={period}
          options={getPeriodOptions(recurrence)}
          onChoose={(chosen) => setRecurrence(withPeriod(recurrence, chosen))}
        />
      </ButtonRow>
      <ButtonRow>
        {isMonthly && (
          <Choice
            value={interval}
            options={getIntervalOptions(startDate, endDate)}
            onChoose={(chosen) => setRecurrence({ ...recurrence, interval: chosen })}
          />
        )}
        <Choice value={!!until} options={EXPIRATION_OPTIONS} onChoose={(ends) => setUntil(ends ? endDate : null)} />
        {!isMonthly && untilButton}
      </ButtonRow>
      {isMonthly && untilButton && <ButtonRow>{untilButton}</ButtonRow>}
      {isPickingUntil && until && (
        <>
          <View style={[styles.rule, { width: width / 2 - platformMargin, backgroundColor: borderContrastLow }]} />
          <CustomDateTimePicker
            accessibilityLabel="Repeats until"
            value={until}
            mode="date"
            onSelect={setUntil}
            onClose={() => setIsPickingUntil(false)}
          />
        </>
      )}
    </>
  )
}

export const RecurrenceApplyToSection = (props: { applyTo: ApplyTo; setApplyTo: (applyTo: ApplyTo) => void }) => (
  <ButtonRow>
    <Choice value={props.applyTo} options={APPLY_TO_OPTIONS} onChoose={props.setApplyTo} />
  </ButtonRow>
)

/** Buttons of equal width, with thin lines between them. In very large text each has a row of its own. */
function ButtonRow({ children }: { children: ReactNode }) {
  const { borderContrastLow } = useTheme()
  const isCramped = useIsCramped()
  const buttons = Children.toArray(children)
  const rows = isCramped ? buttons.map((button) => [button]) : [buttons]
  return rows.map((cells, row) => (
    <FormRow key={row} style={styles.row}>
      {cells.map((button, index) => (
        <View
          key={index}
          style={[styles.cell, index > 0 && [styles.laterCell, { borderLeftColor: borderContrastLow }]]}
        >
          {button}
        </View>
      ))}
    </FormRow>
  ))
}

interface ChoiceProps<Value> {
  value: Value | null
  options: Option<Value>[]
  onChoose: (value: Value) => void
}

/** The chosen option's text, which opens a sheet with all of them. */
function Choice<Value>({ value, options, onChoose }: ChoiceProps<Value>) {
  const sheet = useModal()
  const choose = (chosen: Value) => {
    onChoose(chosen)
    sheet.close()
  }
  return (
    <>
      <Toggle text={getTextForOption(value, options)} onPress={sheet.open} />
      <ModalSelect
        visible={sheet.isVisible}
        options={options}
        getOptionLabel={({ text }) => text}
        isSelected={(option) => option.value === value}
        onSelect={(option) => choose(option.value)}
        onClose={sheet.close}
        showsVerticalScrollIndicator={false}
      />
    </>
  )
}

const styles = StyleSheet.create({
  row: { columnGap: space(1.5) },
  cell: { flex: 1 },
  laterCell: { borderLeftWidth: 1, paddingLeft: space(1.5) },
  rule: { height: 1, marginLeft: platformMargin },
})
