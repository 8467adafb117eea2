export const semanticSpacing = {
  SPACER_0: 0,
  SPACER_1: 4,
  SPACER_2: 8,
  SPACER_3: 12,
  SPACER_4: 16,
  SPACER_5: 20,
  SPACER_6: 24,
  SPACER_7: 32,
  SPACER_8: 40,
} as const
