/** The fields of a record as form text. Absent ones are left out, and lists are joined by commas. */
export function formText(data: unknown): string {
  return Object.entries(data ?? {})
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => {
      const isRecord = typeof value === 'object' && !Array.isArray(value)
      const text = isRecord ? JSON.stringify(value) : String(value)
      return `${encodeURIComponent(key)}=${encodeURIComponent(text)}`
    })
    .join('&')
}

/** Appends a query to an address, which may hold one already. */
export function withQuery(address: string, data: unknown): string {
  const query = typeof data === 'string' ? data : formText(data)
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address
}
