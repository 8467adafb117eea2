/** One picture, by the pixel ratio of the screen: up to 1, up to 2, above. */
export type IconSet = { icon: string; icon_2x: string; icon_3x: string }
