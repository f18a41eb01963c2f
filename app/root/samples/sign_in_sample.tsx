import { Button, Heading, Input, Row, space, Text } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { useApiCache } from '../../core-services/query-cache/cache_hooks'
import { getRelationship, type Resource } from '../../core-services/requests/json_api'
import { pathSegment } from '../../core-services/requests/path_segment'
import { Request } from '../../core-services/requests/request'
import { messageForPeople } from '../../core-services/requests/request_errors'
import {
  resendSendSixDigitCode,
  type VerifiedContact,
  verifyEmailAddress,
} from '../../core-services/session/contact_verification'
import { LoginManager } from '../../core-services/session/login_manager'
import { useToken } from '../../core-services/tokens/token_facade'

interface Place {
  campus: Resource
  org: Resource
}

export function SignInSample() {
  const [place, setPlace] = useState<Place>()
  return place ? <SignIn {...place} onLeave={() => setPlace(undefined)} /> : <FindChurch onFound={setPlace} />
}

function FindChurch({ onFound }: { onFound: (place: Place) => void }) {
  const [name, setName] = useState('')
  const { data: campuses = [], included = [] } = useApiCache<Resource[]>({
    path: '/global/v2/campuses',
    params: { where: { name }, include: 'organization', per_page: 50 },
  })
  return (
    <>
      <Heading level={1}>Find your church</Heading>
      <Input primary placeholder="Church name" value={name} onChangeText={setName} />
      <View>
        {campuses.map((campus) => {
          const org = getRelationship({ data: campus, included }, 'organization') as Resource
          const { name: campusName, city } = campus.attributes
          const subtitle = `${campusName}, ${city}`
          return (
            <Row
              key={campus.id}
              title={org.attributes['name']}
              subtitle={subtitle}
              onPress={() => onFound({ campus, org })}
            />
          )
        })}
      </View>
    </>
  )
}

async function findProfile(contact: VerifiedContact): Promise<Resource> {
  const { data } = await Request.get(`/global/v2/verified_contacts/${pathSegment(contact.data.id)}/people`)
  const profile = data.find(({ attributes }: Resource) => attributes['of_login_age'])
  if (!profile) throw new Error('This church has no profile with that address.')
  return profile
}

function SignIn({ campus, org, onLeave }: Place & { onLeave: () => void }) {
  const { init } = useToken('access')
  const [email, setEmail] = useState('')
  const [code, setCode] = useState('')
  const [contact, setContact] = useState<VerifiedContact>()
  const [failure, setFailure] = useState('')
  const [isBusy, setIsBusy] = useState(false)

  async function attempt(work: () => Promise<void>) {
    setFailure('')
    setIsBusy(true)
    try {
      await work()
    } catch (error) {
      const { errors } = error as { errors?: () => Promise<string> }
      setFailure((await errors?.call(error)) || messageForPeople(error))
    } finally {
      setIsBusy(false)
    }
  }

  const sendCode = () =>
    attempt(async () => {
      const answer = await verifyEmailAddress(email, org)
      if (!answer.data.attributes['code_sent_at']) await resendSendSixDigitCode(answer)
      setContact(answer)
    })

  const signIn = () =>
    attempt(async () => {
      if (!contact) return
      const address = `/global/v2/verified_contacts/${pathSegment(contact.data.id)}/verify`
      await Request.post(address, { data: { attributes: { code } } })
      const person = await findProfile(contact)
      const key = await init(contact.data.id, person.id, org.id)
      await LoginManager.setSession({ key, person, campus, org })
    })

  return (
    <View style={{ gap: space(2) }}>
      <Heading level={1}>{org.attributes['name']}</Heading>
      {contact ? (
        <>
          <Text>{`Enter the code that was sent to ${email}.`}</Text>
          <Input primary placeholder="Code" keyboardType="number-pad" value={code} onChangeText={setCode} />
          <Button text="Sign in" disabled={isBusy || code.length < 6} onPress={signIn} />
        </>
      ) : (
        <>
          <Input primary placeholder="Email" keyboardType="email-address" value={email} onChangeText={setEmail} />
          <Button text="Send code" disabled={isBusy || !email} onPress={sendCode} />
        </>
      )}
      {failure !== '' && <Text role="alert">{failure}</Text>}
      <Button minor text="Other church" onPress={onLeave} />
    </View>
  )
}
