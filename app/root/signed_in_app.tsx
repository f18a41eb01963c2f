import type { ReactNode } from 'react'
import { BiometricPrompt } from '@/app-shell/lock/biometric_prompt'
import { KeepPublishingStoreUpToDate } from '@/core-services/live/keep_publishing_store_up_to_date'
import { PushStreamProvider } from '@/core-services/live/push_stream_provider'
import { VexoProvider } from '@/core-services/live/vexo_context'
import { usePublishingStore } from '@/core-services/publishing/publishing_store'
import { AppChatProvider } from '@/features/chat'
import { KeepProfileCampusUpToDate } from '@/features/profile/campus-sync/keep_profile_campus_up_to_date'
import { AVPlayerProvider } from '@/features/sermon-audio'
import { Dispensable } from '@/ui-foundation/errors/dispensable'
import { ThemeProvider } from '@/ui-foundation/theme/theme_provider'
import { AppLoggedInView } from './app_logged_in_view'

/** Always the same ones, whoever is signed in: one that came or went would build every screen anew. */
function SignedInProviders({ children }: { children: ReactNode }) {
  return (
    <PushStreamProvider>
      <VexoProvider>
        <ThemeProvider>
          <AppChatProvider>
            <AVPlayerProvider>{children}</AVPlayerProvider>
          </AppChatProvider>
        </ThemeProvider>
      </VexoProvider>
    </PushStreamProvider>
  )
}

/** What a person sees after the sign-in, and a guest. */
export function SignedInApp() {
  return (
    <>
      <BiometricPrompt />
      <SignedInProviders>
        <AppLoggedInView booted={usePublishingStore('booted')} />
        <Dispensable>
          <KeepPublishingStoreUpToDate />
        </Dispensable>
        <Dispensable>
          <KeepProfileCampusUpToDate />
        </Dispensable>
      </SignedInProviders>
    </>
  )
}
