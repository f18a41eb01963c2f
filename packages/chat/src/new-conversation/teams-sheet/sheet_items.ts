import { useMemo } from 'react'
import type { ViewStyle } from 'react-native'
import type { ServiceTypeWithTeams } from '../service_types'

export const SectionTypes = { header: 0, team: 1 } as const

export type HeaderData = { serviceTypeName: string | undefined; serviceTypeId: number; teamIdsForServiceType: number[] }
export type TeamData = { teamName: string; teamId: number; serviceTypeId: number }

export type SheetItem = { sectionStyle: ViewStyle | undefined } & (
  | { type: typeof SectionTypes.header; data: HeaderData }
  | { type: typeof SectionTypes.team; data: TeamData }
)

export const keyOfItem = ({ type, data }: SheetItem): string =>
  type === SectionTypes.header ? `service-type-${data.serviceTypeId}` : `team-${data.teamId}-${data.serviceTypeId}`

interface Sections {
  data: ServiceTypeWithTeams[]
  firstRowStyle: ViewStyle
  lastRowStyle: ViewStyle
}

/** Each service type and then its teams, as rows of one list. */
export const useFlattenedArrayOfServiceTypesWithTeams = ({
  data,
  firstRowStyle,
  lastRowStyle,
}: Sections): SheetItem[] =>
  useMemo(
    () =>
      data.flatMap(({ id: serviceTypeId, name: serviceTypeName, teams }): SheetItem[] => [
        {
          type: SectionTypes.header,
          data: { serviceTypeName, serviceTypeId, teamIdsForServiceType: teams.map(({ id }) => id) },
          sectionStyle: firstRowStyle,
        },
        ...teams.map((team) => ({
          type: SectionTypes.team,
          data: { teamName: team.name, teamId: team.id, serviceTypeId },
          sectionStyle: team === teams.at(-1) ? lastRowStyle : undefined,
        })),
      ]),
    [data, firstRowStyle, lastRowStyle],
  )
