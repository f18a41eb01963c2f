export interface GridImageOptions {
  /** A fixed frame of 16 by 9, which the picture fills. */
  image_constraint_enabled?: boolean | undefined
  /** Small pictures grow to the width of the column, too. */
  image_scale_up_enabled?: boolean | undefined
}

interface Size {
  width: number
  height: number
}

/** How large a loaded picture shows in its column. */
export function gridImageSize(
  { width, height }: Size,
  columnWidth: number,
  { image_constraint_enabled, image_scale_up_enabled }: GridImageOptions,
): Size {
  const ratio = image_constraint_enabled ? 16 / 9 : width / height
  const filling = { width: columnWidth, height: columnWidth / ratio }
  if (image_scale_up_enabled) return filling
  return { width: Math.min(width, filling.width), height: Math.min(height, filling.height) }
}
