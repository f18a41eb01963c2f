import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { useIsServicesInstalled } from '@/core-services/app-state/installed_apps'
import { operatingSystem } from '@/platform/device/operating_system'
import { startActivity } from '@/platform/navigation/android_activity'
import { canOpenURL, openURL } from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'
import type { Schedule } from '../schedule_records'

/** Offers the plan in the companion app, where that is installed and shows it to this person. */
export function ViewInServicesSection({ schedules: [schedule] }: { schedules: Schedule[] }) {
  const isInstalled = useIsServicesInstalled()
  if (!isInstalled || !schedule?.plan_visible_to_me) return null
  return <AVPlayerAwareActionBar buttonText="View in Didivizo" buttonOnPress={() => viewInServices(schedule)} />
}

const generalProblem = 'An error was encountered while opening this plan in Corvane Didivizo.'

const problemsByResultCode = new Map([
  [1, 'You must log into your Corvane Didivizo account before using this feature.'],
  [2, 'You may be logged into the wrong account in Corvane Didivizo.'],
])

async function viewInServices(schedule: Schedule) {
  const open = operatingSystem === 'ios' ? openByLink : openByActivity
  const problem = await open(schedule).catch(() => generalProblem)
  if (problem) Alert.alert('Error', problem)
}

async function openByLink({ plan_id }: Schedule): Promise<string | undefined> {
  const address = `ruradaruviz:///plans/${encodeURIComponent(plan_id)}`
  if (!(await canOpenURL(address))) return generalProblem
  await openURL(address)
  return undefined
}

async function openByActivity(schedule: Schedule): Promise<string | undefined> {
  const resultCode = await startActivity('com.quillmark.services.VIEW_PLAN', {
    organization_account_center_id: schedule.organization_id,
    service_type_id: schedule.service_type_id,
    plan_id: schedule.plan_id,
    person_account_center_id: schedule.person_id,
    source_application_name: 'Kirkway',
    id_values_are_strings: true,
  })
  return resultCode > 0 ? (problemsByResultCode.get(resultCode) ?? generalProblem) : undefined
}
