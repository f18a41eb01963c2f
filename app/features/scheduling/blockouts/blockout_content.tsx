import { Button, Icon, Input, platformMargin, space, Text, useColorToEdges, useTheme } from 'brindo'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from '@/platform/device/display'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { FormStart } from '@/ui-foundation/modal/form_start'
import { SendingModal } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { scheduleStyles } from '../schedule_styles'
import type { BlockoutDateIds } from '../services_api'
import { type Blockout, canApplyToHousehold, canShareWithLinkedAccounts, sharedNotice } from './blockout'
import { BlockoutDatesSection } from './blockout_dates_section'
import { BlockoutRecurrenceSection, RecurrenceApplyToSection } from './blockout_recurrence'
import { type BlockoutValues, deleteButtonText, recurrenceOf, valuesOf } from './blockout_values'
import { animateNextLayout, FormRow, SaveButton, SwitchRow } from './form_parts'
import { DEFAULT_RECURRENCE, generateRecurrenceDescription, isRecurring, NULL_RECURRENCE } from './recurrence'
import { useBlockoutRead } from './use_blockout_read'
import { useBlockoutWrites } from './use_blockout_writes'

interface Host {
  /** After a save or a delete that worked. */
  doneEditing: () => void
  isSent?: boolean
  /** Gets a working "Save" once there is something to save. */
  setHeaderRight: (button: ReactNode) => void
  enabledActionColor?: string
}

/** The form for a new blockout, or for one date of a stored one. */
export function BlockoutContent({ blockoutDate, ...host }: Host & { blockoutDate: BlockoutDateIds | undefined }) {
  const read = useBlockoutRead(blockoutDate)
  const [blockout, setBlockout] = useState<Blockout>()
  if (blockout) return <BlockoutForm blockout={blockout} {...host} />
  return <FormStart what="the blockout" icon="services-o" refused={<NoBlockout />} read={read} onRead={setBlockout} />
}

const NoBlockout = () => (
  <BlankState iconName="services-o" message={'No blockout found.\nPlease go back and try again.'} />
)

function BlockoutForm({
  blockout,
  doneEditing,
  isSent,
  setHeaderRight,
  enabledActionColor,
}: Host & { blockout: Blockout }) {
  const { legacySurface0, textError } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const toEdges = useColorToEdges()
  const [values, setValues] = useState(() => valuesOf(blockout))
  const hasChanges = useUnsavedChanges({ ...values, chosen: undefined }, { isSent })
  const change: Change = (changes) => setValues((held) => ({ ...held, ...changes }))
  const { writes, handleSave, createDeleteAlert } = useBlockoutWrites(blockout, values, doneEditing)
  const { stored } = blockout

  const saveCurrentValues = useEffectEvent(handleSave)
  useEffect(() => {
    setHeaderRight(<SaveButton color={enabledActionColor} onPress={() => saveCurrentValues()} />)
  }, [setHeaderRight, enabledActionColor])

  return (
    <KeyboardAwareScrollView
      style={[{ backgroundColor: legacySurface0 }, toEdges]}
      contentContainerStyle={{ paddingBottom: Math.max(bottom, space(2)) }}
    >
      <SendingModal of={writes} hasChanges={hasChanges} />
      <SharedNotice text={sharedNotice(blockout)} />
      <BlockoutDatesSection timeZone={blockout.timeZone} values={values} setValues={setValues} />
      {stored ? (
        <StoredRecurrence blockout={blockout} values={values} change={change} />
      ) : (
        <NewRecurrence values={values} change={change} />
      )}
      <ListSegment heading="Reason">
        <FormRow>
          <Input
            autoCorrect
            autoCapitalize="sentences"
            placeholder="Reason (optional)"
            accessibilityLabel="Reason (optional)"
            value={values.reason}
            onChangeText={(reason) => change({ reason })}
          />
        </FormRow>
      </ListSegment>
      <Sharing blockout={blockout} values={values} change={change} />
      {stored && (
        <ListSegment containerStyle={styles.delete}>
          <FormRow>
            <Button
              plain
              text={deleteButtonText(values)}
              textStyle={{ color: textError }}
              onPress={() => createDeleteAlert(stored)}
            />
          </FormRow>
        </ListSegment>
      )}
    </KeyboardAwareScrollView>
  )
}

type Change = (changes: Partial<BlockoutValues>) => void

interface SegmentProps {
  blockout: Blockout
  values: BlockoutValues
  change: Change
}

function SharedNotice({ text }: { text: string | undefined }) {
  const { text3 } = useTheme()
  if (!text) return null
  return (
    <View style={styles.notice}>
      <Icon name="general#outlined-info-circle" style={[scheduleStyles.infoIcon, { color: text3 }]} />
      <Text footnote style={styles.grow}>
        {text}
      </Text>
    </View>
  )
}

function NewRecurrence({ values, change }: Omit<SegmentProps, 'blockout'>) {
  const recurrence = recurrenceOf(values)
  const handleIsRecurringChange = (repeats: boolean) => {
    animateNextLayout()
    change({ recurrence: repeats ? DEFAULT_RECURRENCE : NULL_RECURRENCE })
  }
  return (
    <ListSegment heading="Recurrence">
      <SwitchRow label="Repeats" value={isRecurring(recurrence)} onChange={handleIsRecurringChange} />
      {isRecurring(recurrence) && (
        <BlockoutRecurrenceSection
          recurrence={recurrence}
          setRecurrence={(chosen) => change({ recurrence: chosen })}
          startDate={values.start}
          endDate={values.end}
        />
      )}
    </ListSegment>
  )
}

/** It can't be changed, so it is told as it was loaded. */
function StoredRecurrence({ blockout, values, change }: SegmentProps) {
  const { recurrence, start, end } = valuesOf(blockout)
  if (!isRecurring(recurrence)) return null
  return (
    <ListSegment heading="Recurrence">
      <FormRow>
        <Text>{generateRecurrenceDescription(recurrence, start, end)}</Text>
      </FormRow>
      <RecurrenceApplyToSection applyTo={values.applyTo} setApplyTo={(applyTo) => change({ applyTo })} />
    </ListSegment>
  )
}

function Sharing({ blockout, values, change }: SegmentProps) {
  const [canShare, hasHousehold] = [canShareWithLinkedAccounts(blockout), canApplyToHousehold(blockout)]
  if (!canShare && !hasHousehold) return null
  return (
    <ListSegment heading="Sharing">
      {canShare && (
        <SwitchRow label="Share with linked accounts" value={values.share} onChange={(share) => change({ share })} />
      )}
      {hasHousehold && (
        <SwitchRow
          label={blockout.stored ? 'Edit household blockout' : 'Add for entire household'}
          value={values.forHousehold}
          onChange={(forHousehold) => change({ forHousehold })}
        />
      )}
    </ListSegment>
  )
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: platformMargin, paddingTop: space(2) },
  grow: { flex: 1 },
  delete: { marginTop: space(3) },
})
