import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { Heading, platformMargin, space, useTheme } from 'brindo'
import { useEffect, useMemo, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native'
import { useAlphabeticSections } from '@/app-shell/hooks/alphabetic_sections'
import { announce } from '@/platform/device/announce'
import { pluralize } from '@/ui-foundation/pluralize'
import { DirectoryPerson } from './directory_person'
import { type ListingViewProps, useListingView } from './listing_view'
import { type PersonRow, rowsOfPage } from './people_rows'

/** A letter, or a person under it. */
type Entry = string | PersonRow

const firstName = ({ person }: PersonRow) => person.attributes.first_name
const lastName = ({ person }: PersonRow) => person.attributes.last_name

const keyOf = (entry: Entry) => (typeof entry === 'string' ? `letter ${entry}` : entry.person.id)
const kindOf = (entry: Entry) => typeof entry
const renderEntry = ({ item }: { item: Entry }) =>
  typeof item === 'string' ? <Letter letter={item} /> : <DirectoryPerson {...item} />

interface DirectoryPeopleProps extends ListingViewProps {
  byFirstName: boolean
  isSearch: boolean
}

export function DirectoryPeople({ byFirstName, isSearch, ...props }: DirectoryPeopleProps) {
  const { found, listProps } = useListingView(props)
  const count: number | undefined = found.meta['total_count']
  useEffect(() => {
    if (isSearch && count !== undefined) announce(`${pluralize(count, 'person')} found`)
  }, [isSearch, count])
  const rows = useMemo(() => {
    const once = new Set<unknown>(found.records)
    return found.pages.flatMap(rowsOfPage).filter(({ person }) => once.has(person))
  }, [found.pages, found.records])
  const { sections, headerIndices } = useAlphabeticSections({
    options: rows,
    getOptionLabel: byFirstName ? firstName : lastName,
  })
  const list = useRef<FlashListRef<Entry>>(null)
  const [pinnedLetter, setPinnedLetter] = useState<string>()

  // Until the list's own sticky headers work on iOS.
  function pinLetter(event: NativeSyntheticEvent<NativeScrollEvent>) {
    const top = event.nativeEvent.contentOffset.y
    const passed = headerIndices.filter((index) => (list.current?.getLayout(index)?.y ?? top) < top)
    const letter = sections[Math.max(-1, ...passed)]
    setPinnedLetter(typeof letter === 'string' ? letter : undefined)
  }

  return (
    <View style={styles.fill}>
      <FlashList
        {...listProps}
        ref={list}
        data={sections}
        keyExtractor={keyOf}
        getItemType={kindOf}
        renderItem={renderEntry}
        onScroll={pinLetter}
      />
      {pinnedLetter && (
        <View aria-hidden testID="pinned-letter" style={styles.pinned}>
          <Letter letter={pinnedLetter} />
        </View>
      )}
    </View>
  )
}

function Letter({ letter }: { letter: string }) {
  const { surface0 } = useTheme()
  return (
    <Heading level={3} style={[styles.letter, { backgroundColor: surface0 }]}>
      {letter}
    </Heading>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  letter: { paddingHorizontal: platformMargin, paddingVertical: space(1) },
  pinned: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
})
