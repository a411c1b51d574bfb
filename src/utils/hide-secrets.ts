const secretName = /token|pass|pwd|secret|credential|id_?card|idno|certno/i
const identityNumber = /(?<!\d)\d{17}[\dX](?!\d)/gi

/** Values as text for people to read, without tokens, passwords and identity numbers. */
export function describeValues(values: Record<string, unknown>): string {
  const hide = (name: string, value: unknown) => {
    if (value && secretName.test(name)) return '***'
    return typeof value === 'string' ? value.replace(identityNumber, '***') : value
  }
  return JSON.stringify(values, hide, 2)
}
