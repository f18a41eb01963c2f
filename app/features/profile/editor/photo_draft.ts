import { makeObservable, observableRef } from 'mobx'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { PersonStore } from '@/core-services/session/person_store'
import type { PersonDraft } from './person_draft'

async function uploadPhoto(uri: string): Promise<string> {
  const response = await PersonStore.uploadProfilePhoto(uri)
  const id = JSON.parse(await response.text()).data?.[0]?.id
  if (!id) throw new Error('Not a valid file upload id.')
  return id
}

/** The profile photo, which is uploaded as soon as it is picked. The latest pick counts. */
export class PhotoDraft {
  /** Under way. It resolves to the upload's id, or to nothing when it has failed or is no longer wanted. */
  upload: Promise<string | undefined> | undefined = undefined

  /** Resolves once the latest photo has been chosen, or none. The phone may still fetch it when its own window has gone. */
  picked: Promise<void> | undefined

  private readonly draft: PersonDraft
  /** What shows again after a failure. */
  private settled: string | null

  constructor(draft: PersonDraft) {
    this.draft = draft
    this.settled = draft.person.attributes['avatar_url'] ?? null
    makeObservable(this, { upload: observableRef })
  }

  pick(picking: Promise<string | undefined>): void {
    this.picked = picking.then(
      (uri) => {
        if (uri) this.photoCapturedHandler(uri)
      },
      // The person has been told why.
      () => {},
    )
  }

  private photoCapturedHandler(uri: string): void {
    const upload: Promise<string | undefined> = uploadPhoto(uri).then(
      (id) => (this.upload === upload ? this.onUploadFinished(id, uri) : undefined),
      (error) => (this.upload === upload ? this.onUploadFailed(error) : undefined),
    )
    this.upload = upload
    this.draft.onUpdateAttribute('avatar_url', uri)
  }

  onRemoveUpload(): void {
    this.draft.onUpdateAttribute('avatar', null)
    this.settle(null)
  }

  private onUploadFinished(id: string, uri: string): string {
    this.draft.onUpdateAttribute('avatar', id)
    this.settle(uri)
    return id
  }

  private onUploadFailed(error: unknown): undefined {
    this.settle(this.settled)
    const message = 'There was an error uploading your photo. Please try again.'
    uILogAlert({ error, title: 'Oops!', message, buttons: [{ text: 'OK' }] })
  }

  private settle(address: string | null): void {
    this.upload = undefined
    this.settled = address
    this.draft.onUpdateAttribute('avatar_url', address)
  }
}
