export type Point = { x: number; y: number }

/** Points are fractions of the view's width and height. An angle wins over `start` and `end`. */
export type GradientShape = {
  colors: readonly [string, string, ...string[]]
  locations?: readonly [number, number, ...number[]]
  /** 0 runs bottom to top, 90 left to right. */
  angle?: number
  angleCenter?: Point
  start?: Point
  end?: Point
}

/** `aspect` is the box's width over its height. An angle is true on the screen, and its line reaches every corner. */
export function gradientLine(shape: Omit<GradientShape, 'colors'>, aspect = 1) {
  const { angle, angleCenter = { x: 0.5, y: 0.5 }, start = { x: 0.5, y: 0 }, end = { x: 0.5, y: 1 } } = shape
  if (angle === undefined) return { start, end }
  const sin = Math.sin((angle * Math.PI) / 180)
  const cos = Math.cos((angle * Math.PI) / 180)
  const toCentre = (angleCenter.x - 0.5) * aspect * sin - (angleCenter.y - 0.5) * cos
  const half = (Math.abs(sin) * aspect + Math.abs(cos)) / 2 + Math.abs(toCentre)
  const dx = (sin * half) / aspect
  const dy = -cos * half
  return {
    start: { x: angleCenter.x - dx, y: angleCenter.y - dy },
    end: { x: angleCenter.x + dx, y: angleCenter.y + dy },
  }
}

/** Only a slanted gradient looks different in a wide box than in a tall one. */
export function isSlanted(shape: Omit<GradientShape, 'colors'>) {
  const { start, end } = gradientLine(shape)
  return rounded(end.x - start.x) !== 0 && rounded(end.y - start.y) !== 0
}

/** CSS knows no start and end point: its line crosses the whole box, so the stops are moved along it. */
export function cssGradient(shape: GradientShape, width: number, height: number) {
  const { start, end } = gradientLine(shape, width / height)
  const dx = (end.x - start.x) * width
  const dy = (end.y - start.y) * height
  const length = Math.hypot(dx, dy) || 1
  const cssLength = (Math.abs(dx * width) + Math.abs(dy * height)) / length || 1
  const offset = ((start.x - 0.5) * width * dx + (start.y - 0.5) * height * dy) / length + cssLength / 2
  const stops = shape.colors.map((color, index) => {
    const location = shape.locations?.[index] ?? index / (shape.colors.length - 1)
    return `${color} ${rounded((100 * (offset + length * location)) / cssLength)}%`
  })
  return `linear-gradient(${rounded((Math.atan2(dx, -dy) * 180) / Math.PI)}deg, ${stops.join(', ')})`
}

const rounded = (value: number) => Math.round(value * 100) / 100
