import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import { Banner } from '../../display/banners/banner'
import { HeaderDismissButton } from '../../display/buttons/header_buttons'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import { DefaultLoading } from '../../display/default_loading'
import FormSheet from '../../display/form_sheet'
import { Heading } from '../../display/heading'
import { Icon } from '../../display/icon'
import { radioRole } from '../../display/roles'
import { SafeAreaModal } from '../../display/safe_area_modal'
import { Spinner } from '../../display/spinner'
import { Text } from '../../display/text'
import { useScalableNumberOfLines } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'
import type { PlanId } from '../services_conversation'
import { type PlanOption, useTeamPlans } from './team_requests'

interface Props {
  teamIds: number[]
  selectedPlanId: PlanId | undefined
  serviceTypeName: string | undefined
  onPlanSelect: (planId: PlanId | undefined) => void
}

export function FilterByPlan({ onPlanSelect, ...props }: Props) {
  const [isOpen, setIsOpen] = useState(false)
  const select = (planId: PlanId | undefined) => {
    onPlanSelect(planId)
    setIsOpen(false)
  }
  return (
    <>
      <FilterByPlanField teamIds={props.teamIds} planId={props.selectedPlanId} onOpenModal={() => setIsOpen(true)} />
      <FilterByPlanModal {...props} visible={isOpen} onClose={() => setIsOpen(false)} onPlanSelect={select} />
    </>
  )
}

function FilterByPlanField({
  teamIds,
  planId,
  onOpenModal,
}: {
  teamIds: number[]
  planId: PlanId | undefined
  onOpenModal: () => void
}) {
  const { colors } = useChatTheme()
  const numberOfLines = useScalableNumberOfLines(1)
  const { planOptions, isFetching, isError } = useTeamPlans({ teamIds })
  if (isFetching) return <Spinner size={20} style={styles.tall} />
  if (isError)
    return <Banner appearance="error" description="An error occurred while fetching plans. Please try again." />
  if (planOptions.length === 0) return <Banner description="No plans available with the selected service type." />

  const text = planOptions.find(({ value }) => value === planId)?.name ?? 'Select a plan'
  return (
    <PlatformPressable
      accessibilityRole="button"
      accessibilityLabel={`Selected plan: ${text}`}
      accessibilityHint="Opens plan selection"
      onPress={onOpenModal}
      style={[
        styles.row,
        styles.tall,
        styles.select,
        { borderColor: colors.borderColorDefaultBase, backgroundColor: colors.surfaceColor100 },
      ]}
    >
      <Text numberOfLines={numberOfLines} style={styles.name}>
        {text}
      </Text>
      <Icon name="general.downChevron" size={16} />
    </PlatformPressable>
  )
}

function FilterByPlanModal({
  visible,
  onClose,
  teamIds,
  selectedPlanId,
  serviceTypeName,
  onPlanSelect,
}: Props & { visible: boolean; onClose: () => void }) {
  const { colors } = useChatTheme()
  const numberOfLines = useScalableNumberOfLines(1)
  const { planOptions, isFetching } = useTeamPlans({ teamIds })
  const renderItem = ({ item: plan }: { item: PlanOption }) => {
    const isSelected = plan.value === selectedPlanId
    return (
      <OptionItem
        plan={plan}
        isSelected={isSelected}
        onPress={() => onPlanSelect(isSelected ? undefined : plan.value)}
      />
    )
  }
  return (
    <SafeAreaModal
      visible={visible}
      animationType="slide"
      presentationStyle="pageSheet"
      onRequestClose={onClose}
      containerStyle={{ backgroundColor: colors.surfaceColor100 }}
    >
      <FormSheet.Header>
        <FormSheet.HeaderTitle>Select a plan</FormSheet.HeaderTitle>
        <HeaderDismissButton title="Cancel" onPress={onClose} />
      </FormSheet.Header>
      {isFetching && <DefaultLoading />}
      {planOptions.length > 0 && (
        <FlatList
          data={planOptions}
          keyExtractor={({ value }) => String(value)}
          renderItem={renderItem}
          showsVerticalScrollIndicator={false}
          ListHeaderComponent={
            <Heading variant="h3" numberOfLines={numberOfLines} style={styles.heading}>
              {serviceTypeName}
            </Heading>
          }
        />
      )}
    </SafeAreaModal>
  )
}

function OptionItem({ plan, isSelected, onPress }: { plan: PlanOption; isSelected: boolean; onPress: () => void }) {
  const { colors } = useChatTheme()
  const numberOfLines = useScalableNumberOfLines(1)
  return (
    <PlatformPressable
      {...radioRole(isSelected)}
      accessibilityLabel={plan.name}
      onPress={onPress}
      style={[styles.row, styles.option, { borderBottomColor: colors.borderColorDefaultBase }]}
    >
      <Text numberOfLines={numberOfLines} style={styles.name}>
        {plan.name}
      </Text>
      {isSelected && <Icon name="general.check" size={16} color={colors.statusSuccessIcon} />}
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  tall: { minHeight: 44 },
  select: { borderWidth: 1, borderRadius: tokens.borderRadiusRound },
  name: { flex: 1 },
  heading: { padding: 16 },
  option: { paddingVertical: 14, borderBottomWidth: 1 },
})
