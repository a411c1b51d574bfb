const ofText = /font|line-?height/i

/**
 * Sizes in rpx are 1/750 of the app's width; `--rpx` holds one of them, and `--text-rpx` one that
 * also follows the reader's own text size.
 */
export function rpxToCalc(css: string, property = ''): string {
  if (!css.includes('rpx')) return css
  const unit = ofText.test(property) ? '--text-rpx' : '--rpx'
  return css.replace(/(-?\d*\.?\d+)rpx\b/g, (_, size: string) =>
    Number(size) === 0 ? '0px' : `calc(${size} * var(${unit}))`,
  )
}
