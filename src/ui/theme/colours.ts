const themeColours = new Set(['primary', 'success', 'warning', 'error', 'info', 'default', 'black'])

/** A colour prop is a theme name, which a class like `cl-color-primary` draws, or a style colour. */
export function isThemeColour(colour: string | undefined): boolean {
  return themeColours.has(colour!)
}
