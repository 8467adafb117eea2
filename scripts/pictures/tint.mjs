import sharp from 'sharp'

const clamp = (v, low = 0, high = 1) => Math.min(high, Math.max(low, v))
const ramp = (from, to, v) => {
  const t = clamp((v - from) / (to - from))
  return t * t * (3 - 2 * t)
}

// Colours are handled in OKLCH: light, chroma, hue.
function toLch(rgb) {
  const [r, g, b] = rgb.map((c) => (c / 255 <= 0.04045 ? c / 255 / 12.92 : ((c / 255 + 0.055) / 1.055) ** 2.4))
  const l = Math.cbrt(0.41222 * r + 0.53633 * g + 0.05145 * b),
    m = Math.cbrt(0.2119 * r + 0.6807 * g + 0.1074 * b),
    s = Math.cbrt(0.0883 * r + 0.28172 * g + 0.62998 * b)
  const x = 1.978 * l - 2.42859 * m + 0.45059 * s,
    y = 0.0259 * l + 0.78277 * m - 0.80868 * s
  return [0.21045 * l + 0.79362 * m - 0.00407 * s, Math.hypot(x, y), (Math.atan2(y, x) * 180) / Math.PI]
}

function toRgb(light, chroma, hue) {
  const x = chroma * Math.cos((hue * Math.PI) / 180),
    y = chroma * Math.sin((hue * Math.PI) / 180)
  const l = (light + 0.39634 * x + 0.2158 * y) ** 3,
    m = (light - 0.10556 * x - 0.06385 * y) ** 3,
    s = (light - 0.08948 * x - 1.29149 * y) ** 3
  const rgb = [
    4.07674 * l - 3.30771 * m + 0.23097 * s,
    -1.26844 * l + 2.60976 * m - 0.34132 * s,
    -0.0042 * l - 0.70342 * m + 1.70761 * s,
  ]
  if (chroma > 0.001 && rgb.some((c) => c < -0.001 || c > 1.001)) return toRgb(light, chroma * 0.985, hue) // out of the sRGB gamut: reduce the chroma
  return rgb.map((c) => 255 * (clamp(c) <= 0.00313 ? clamp(c) * 12.92 : 1.055 * clamp(c) ** (1 / 2.4) - 0.055))
}

/**
 * 'both': warm colours turn gold, the others purple.
 * `warm` is the hue where gold begins: 34, or -20 for things that are all gold.
 * Above the `top` share of the picture all is gold.
 */
export async function tint(image, to = 'both', warm = 34, top = 0) {
  const { data, info } = await image.ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  for (let i = 0; i < data.length; i += 4) {
    if (!data[i + 3]) continue
    const [light, chroma, hue] = toLch([data[i], data[i + 1], data[i + 2]]),
      colour = clamp(chroma / 0.09),
      grey = (1 - colour) * 0.02
    const turn = hue < -60 ? hue + 360 : hue,
      from = i < data.length * top ? -100 : warm
    const asGold = to === 'purple' ? 0 : to === 'gold' ? 1 : ramp(from - 7, from + 7, turn) * (1 - ramp(110, 124, turn))
    const dark = to === 'purple' ? light - 0.12 * colour * ramp(0.35, 0.8, light) : light
    const purple = toRgb(dark, colour * 0.245 * Math.exp(-(((dark - 0.5) / 0.34) ** 2)) + grey, 292)
    const bright = Math.max(light, 0.62 + 0.3 * light)
    const gold =
      to === 'gold'
        ? toRgb(bright, colour * 0.165 + grey, clamp(60 + (bright - 0.62) * 100, 60, 90))
        : toRgb(light, chroma, clamp(hue, 70, 92))
    for (let k = 0; k < 3; k++) data[i + k] = Math.round(purple[k] * (1 - asGold) + gold[k] * asGold)
  }
  return sharp(data, { raw: info })
}
