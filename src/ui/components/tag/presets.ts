/** Colours of a chip's text, background and border, by their name. */
export const presets: Record<string, readonly [text: string, background: string, border: string]> =
  {
    success: ['#52c41a', '#f6ffed', '#b7eb8f'],
    processing: ['#457ae6', '#e6f4ff', '#91caff'],
    error: ['#ff4d4f', '#fff2f0', '#ffccc7'],
    warning: ['#faad14', '#fffbe6', '#ffe58f'],
    pink: ['#c41d7f', '#fff0f6', '#ffadd2'],
    red: ['#cf1322', '#fff1f0', '#ffa39e'],
    yellow: ['#d4b106', '#feffe6', '#fffb8f'],
    orange: ['#d46b08', '#fff7e6', '#ffd591'],
    cyan: ['#08979c', '#e6fffb', '#87e8de'],
    green: ['#389e0d', '#f6ffed', '#b7eb8f'],
    blue: ['#0958d9', '#e6f4ff', '#91caff'],
    purple: ['#531dab', '#f9f0ff', '#d3adf7'],
    geekblue: ['#1d39c4', '#f0f5ff', '#adc6ff'],
    magenta: ['#eb2f96', '#fff0f6', '#ffadd2'],
    volcano: ['#d4380d', '#fff2e8', '#ffbb96'],
    gold: ['#d48806', '#fffbe6', '#ffe58f'],
    lime: ['#7cb305', '#fcffe6', '#eaff8f'],
  }

export interface Chip {
  label: string
  closable?: boolean
  /** A preset's name, or any colour for the background. */
  color?: string
  size?: 'small' | 'middle' | 'large'
  bordered?: boolean
  /** Stands before the label. */
  icon?: string
}

/**
 * Gives the inline style for a chip's colour; an absent one counts as empty.
 */
export function colourStyle(color = '') {
  const preset = presets[color]
  // Presets come first, so 'red' means text #cf1322 on #fff1f0 with border #ffa39e, not the plain
  // CSS red.
  if (preset) return { color: preset[0], background: preset[1], borderColor: preset[2] }
  // An empty object sets no colours inline.
  if (!color || color === 'default') return {}
  // Any other value goes in as the background as it stands: '#123456' gets white text, and the
  // border is transparent instead of taking a colour of its own.
  return { color: '#fff', background: color, borderColor: 'transparent' }
}
