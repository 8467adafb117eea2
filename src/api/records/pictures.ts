import { recordOrDefaults, text, type Infer } from '../fields'

/** One picture, by the pixel ratio of the screen: up to 1, up to 2, above. */
export const iconSet = recordOrDefaults({ icon: text, icon_2x: text, icon_3x: text })
export type IconSet = Infer<typeof iconSet>

export const imageFields = { image: text, image_2x: text, image_3x: text }
