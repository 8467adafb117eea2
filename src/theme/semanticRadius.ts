export const semanticRadius = {
  RADIUS_NONE: 0,
  RADIUS_SMALL: 6,
  RADIUS_MEDIUM: 12,
  RADIUS_LARGE: 16,
  RADIUS_FULL: 9999,
} as const
