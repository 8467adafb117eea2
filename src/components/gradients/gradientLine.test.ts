import { expect, test } from 'vitest'
import { cssGradient, isSlanted } from './gradientLine'

test.each([
  ['runs top to bottom by default', {}, '180deg, red 0%, blue 100%'],
  ['is complete at its end point', { end: { x: 0.5, y: 0.5 } }, '180deg, red 0%, blue 50%'],
  ['keeps its own stops', { locations: [0.2, 0.6] as const }, '180deg, red 20%, blue 60%'],
  ['runs left to right at 90 degrees', { angle: 90 }, '90deg, red 0%, blue 100%'],
  ['keeps its angle in a wide box', { angle: 120 }, '120deg, red 0%, blue 100%'],
  ['moves with its centre', { angle: 90, angleCenter: { x: 0.4, y: 0 } }, '90deg, red -20%, blue 100%'],
])('in a browser a gradient %s', (_, shape, css) => {
  expect(cssGradient({ colors: ['red', 'blue'], ...shape }, 300, 100)).toBe(`linear-gradient(${css})`)
})

test.each([
  {},
  { angle: 90 },
  { angle: 180 },
  { angle: 100, angleCenter: { x: 0.4, y: 0 } },
  { start: { x: 0, y: 1 }, end: { x: 0.364, y: 0 } },
])('a gradient of %j is measured exactly when its box matters', (line) => {
  const shape = { colors: ['red', 'blue'] as const, ...line }
  expect(isSlanted(shape)).toBe(cssGradient(shape, 3, 1) !== cssGradient(shape, 1, 1))
})
