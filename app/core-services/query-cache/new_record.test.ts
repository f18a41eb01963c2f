import { newRecordIn } from './new_record'

test('an older record of the same name is not taken for the new one', async () => {
  const record = (id: string) => ({ type: 'Resource', id, attributes: { name: 'Songs' } })
  const records = [record('1')]
  const read = async () => ({ data: [...records] })
  const lookUps = [await newRecordIn(read, () => true), await newRecordIn(read, () => true, [...records])]
  for (const lookUp of lookUps) expect(await lookUp()).toBeUndefined()
  records.push(record('2'))
  for (const lookUp of lookUps) expect((await lookUp())?.id).toBe('2')
})

test('what an earlier try has made is found again, also once a corrected name stands there', async () => {
  const records: { type: string; id: string; attributes: { name: string } }[] = []
  const lookUp = await newRecordIn(
    async () => ({ data: [...records] }),
    ({ attributes }) => attributes.name === 'Sogns',
  )
  const made = { type: 'Resource', id: '1', attributes: { name: 'Sogns' } }
  records.push(made)
  expect(await lookUp()).toBe(made)
  made.attributes.name = 'Songs'
  expect(await lookUp()).toBe(made)
})
