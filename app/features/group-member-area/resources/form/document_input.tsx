import { Button, Icon, Image, platformMargin, Skeleton, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { formatBytes } from '@/ui-foundation/files/file_facts'
import { FieldBox } from '@/ui-foundation/inputs/form_elements'
import type { ChosenFile, useFileChoice } from './use_file_choice'

export function DocumentInput({ choice, maxSize }: { choice: ReturnType<typeof useFileChoice>; maxSize: number }) {
  const { textSuccess } = useTheme()
  return (
    <>
      <FieldBox style={styles.box}>
        {choice.isBusy ? (
          <PreviewSkeleton />
        ) : choice.file ? (
          <Preview file={choice.file} onClear={choice.clear} />
        ) : (
          <View style={{ alignItems: 'flex-start' }}>
            <Button
              plain
              icon="general#plus-circle"
              iconStyle={{ color: textSuccess }}
              text="Choose file"
              onPress={choice.choose}
            />
          </View>
        )}
      </FieldBox>
      <Text footnote style={styles.footnote}>{`Accepts 1 file. Maximum file size ${formatBytes(maxSize)}.`}</Text>
    </>
  )
}

const PreviewSkeleton = () => (
  <Skeleton>
    <Skeleton.Rect width="100%" height={32} />
  </Skeleton>
)

function Preview({ file: { name, size, extension = '', uri }, onClear }: { file: ChosenFile; onClear: () => void }) {
  const { iconContrastHigh } = useTheme()
  return (
    <View style={styles.preview}>
      {uri && ['jpg', 'jpeg', 'gif', 'png'].includes(extension) ? (
        <Image source={{ uri }} resizeMode="cover" style={styles.picture} />
      ) : (
        <Icon name="general#outlined-generic-file" size={32} style={{ color: iconContrastHigh }} />
      )}
      <View style={{ flex: 1 }}>
        <Text numberOfLines={1}>{name}</Text>
        <Text footnote>{formatBytes(size)}</Text>
      </View>
      <Button
        plain
        icon="general#x"
        accessibilityLabel="Remove file"
        iconStyle={{ marginRight: 0 }}
        hitSlop={16}
        onPress={onClear}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { minHeight: 64, justifyContent: 'center', paddingVertical: space(1), paddingHorizontal: platformMargin },
  footnote: { marginTop: space(1), marginHorizontal: platformMargin },
  preview: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
  picture: { width: 40, height: 40, borderRadius: 4 },
})
