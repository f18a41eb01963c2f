import { useRef, useState } from 'react'

interface Recommendation {
  personId: string
  /** Without one it is for the whole event. */
  eventTimeId?: string
}

/** The recommendations that are under way. A late one would tick somebody again who has been unticked since. */
export function useRecommendations() {
  const running = useRef<Recommendation[]>([])
  const [pending, setPending] = useState<Recommendation[]>([])
  const hold = (recommendations: Recommendation[]) => {
    running.current = recommendations
    setPending(recommendations)
  }

  /** Gives no answer where the same is asked already, or where it has been given up meanwhile. */
  async function ask<Answer>(asked: Recommendation, request: () => Promise<Answer>): Promise<Answer | undefined> {
    const isSame = (one: Recommendation) => one.personId === asked.personId && one.eventTimeId === asked.eventTimeId
    if (running.current.some(isSame)) return undefined
    hold([...running.current, asked])
    try {
      const answer = await request()
      return running.current.includes(asked) ? answer : undefined
    } finally {
      hold(running.current.filter((one) => one !== asked))
    }
  }

  return {
    ask,
    isPending: pending.length > 0,
    isPendingFor: (personId: string) => pending.some((one) => one.personId === personId),
    /** Without a person: everybody's. */
    giveUp: (personId?: string) => hold(running.current.filter((one) => personId && one.personId !== personId)),
  }
}
