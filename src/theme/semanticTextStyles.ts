// On a phone each font file is a family of its own, and a weight selects nothing.
const face =
  (fontFamily: string) =>
  (fontSize: number, lineHeight: number, letterSpacing = 0) => ({ fontFamily, fontSize, lineHeight, letterSpacing })

const strong = face('Garnett-Medium')
const regular = face('Garnett')

/** Whole text styles by size and strength. None sets a colour. */
export const semanticTextStyles = {
  HEADING_SM: strong(20, 28),
  HEADING_MD: strong(24, 32),
  HEADING_LG: strong(28, 38),
  BODY_XS: regular(10, 14),
  BODY_XS_STRONG: strong(10, 14),
  BODY_SM: regular(12, 16, 0.06),
  BODY_SM_STRONG: strong(12, 16, 0.06),
  BODY_MD: regular(14, 20, 0.07),
  BODY_MD_STRONG: strong(14, 20, 0.07),
  BODY_LG: regular(16, 24),
  BODY_LG_STRONG: strong(16, 24),

  FONT_FAMILY_PRIMARY: 'Garnett',
  FONT_FAMILY_SECONDARY: 'Inter',

  FONT_WEIGHT_REGULAR: '400',
  FONT_WEIGHT_MEDIUM: '500',
  FONT_WEIGHT_SEMIBOLD: '600',
  FONT_WEIGHT_BOLD: '700',

  TEXT_XS: 10,
  TEXT_SM: 12,
  TEXT_MD: 14,
  TEXT_LG: 16,
  TEXT_XL: 20,
  TEXT_2XL: 24,
  TEXT_3XL: 28,

  LINE_HEIGHT_TIGHT: 1.25,
  LINE_HEIGHT_NORMAL: 1.5,
  LINE_HEIGHT_RELAXED: 1.75,

  LETTER_SPACING_TIGHT: -0.025,
  LETTER_SPACING_NORMAL: 0,
  LETTER_SPACING_WIDE: 0.025,
} as const
