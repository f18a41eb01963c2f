/** Names the parts for development tools: "Avatar.Root". */
export function compound<Parts extends Record<string, object>>(name: string, parts: Parts): Parts {
  for (const [part, component] of Object.entries(parts)) Object.assign(component, { displayName: `${name}.${part}` })
  return parts
}
