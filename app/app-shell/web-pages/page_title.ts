/** Pages of a church's web site end their titles with its name, which the app's headers do without. */
export const withoutChurchName = (title: string, churchName: string | undefined): string =>
  churchName ? title.replace(`- ${churchName}`, '') : title
