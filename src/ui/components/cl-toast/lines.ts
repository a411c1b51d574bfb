/** Pages join the lines of a message with a written line break. */
export const withLines = (message: unknown) =>
  String(message ?? '').replace(/<\/?br\s*\/?>/gi, '\n')
