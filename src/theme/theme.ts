import { semanticColors } from './semanticColors'
import { semanticTextStyles } from './semanticTextStyles'

export const theme = {
  FONT_FAMILY: 'Garnett',
  FONT_FAMILY_MEDIUM: 'Garnett-Medium',
  FONT_FAMILY_ITALIC: 'Garnett-RegularItalic',
  FONT_FAMILY_ITALIC_BOLD: 'Garnett-MediumItalic',

  ERROR_COLOR: '#F24822',
  DARK_GREY: 'rgba(14, 14, 14, 0.8)',
  NEAR_BLACK: 'rgba(14, 14, 14, 0.4)',
  NEAR_BLACK_60: 'rgba(14, 14, 14, 0.6)',
  MEDIUM_GREY: '#808080',
  LIGHT_GREY: '#F1F1F1',
  ZUVI_PURPLE: '#7232E0',
  ZUVI_BLACK: '#0E0E0E',
  ZUVI_VIOLET: '#DED8FF',
  ZUVI_LIGHT_PURPLE: '#7978DE',
  ZUVI_LILAC: '#966AB4',
  ZUVI_PEACH: '#f39190',
  ZUVI_PINK: '#CC7B95',
  ZUVI_BLUSH: '#DABBDC',
  ZUVI_DARK_PURPLE: '#1D004F',
  BORDER_COLOR_GREY: '#E0E0E0',
  PRIMARY_BACKGROUND_COLOR: '#F8F5FD',

  BUTTON_BORDER_RADIUS: 18,
  CONTAINER_BORDER_RADIUS: 16,
  SMALL_BUTTON_RADIUS: 14,
  PRIMARY_BUTTON_HEIGHT: 56,

  GRADIENT_COLOR: ['#DCD2BB', '#8A60F0', '#8D63EF', '#DFC0DA'],
  LIGHT_GRADIENT_COLOR: ['#F9E7E4', '#DAC4FF'],
  LIGHTER_GRADIENT_COLOR: ['#7232e00d', '#7232e00d'],
  GRADIENT_ANGLE: 120,
  GRADIENT_ANGLE_CENTER: { x: 0.4, y: 0.01 },
  FULL_PAGE_GRADIENT: ['#DFD6FF', 'rgba(147, 124, 221, 0.7)', '#F2DBD6'],
  FULL_PAGE_GRADIENT_ANGLE: 115,
  FULL_PAGE_GRADIENT_ANGLE_CENTER: { x: 0.1, y: 0.3 },

  colors: semanticColors,
  textStyles: semanticTextStyles,
} as const
