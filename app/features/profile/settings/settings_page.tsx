import { ScrollView, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

interface SettingsPageProps {
  scenario?: 'default' | 'light'
  children: ReactNode
}

export function SettingsPage({ scenario = 'default', children }: SettingsPageProps) {
  const { surface0 } = useTheme()
  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={{ flexGrow: 1 }}>
      <SetSystemBarsStyles scenario={scenario} />
      {children}
    </ScrollView>
  )
}
