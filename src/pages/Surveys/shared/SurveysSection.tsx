/** The paid surveys. Not built yet. */
export function SurveysSection(_props: { hideTitle?: boolean }) {
  return null
}
