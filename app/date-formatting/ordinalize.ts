/** "1st", "12th", "23rd" */
export function ordinalize(number: number): string {
  const isTeen = number % 100 > 10 && number % 100 < 20
  return `${number}${(!isTeen && ['th', 'st', 'nd', 'rd'][number % 10]) || 'th'}`
}
