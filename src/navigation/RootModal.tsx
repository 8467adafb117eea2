/** The place of the dialog that the `modal` section asks for, above every screen. */
export function RootModal() {
  return null
}
