const segmenter = new Intl.Segmenter('zh', { granularity: 'word' })

/**
 * A text that breaks between its words only: invisible spaces part them. Words that the browser
 * doesn't know come as single characters; most have two.
 */
export const caption = (text: string) =>
  Array.from(segmenter.segment(text), ({ segment }) => segment)
    .join('\u200b')
    .replace(/(?<![^\u200b])(.)\u200b(.)(?![^\u200b])/g, '$1$2')
    .replace(/^(.)\u200b/, '$1')
    .replace(/\u200b(.)(?![^\u200b])/g, '$1')
