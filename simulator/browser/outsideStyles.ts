export const OUTSIDE_STYLES = `
.outside { box-sizing: border-box; border: 0; padding: 0; outline: 0; background: white; color: #1c1c1e;
  font: 15px/1.4 Garnett, sans-serif; display: flex; flex-direction: column; overflow-wrap: anywhere }
.outside::backdrop { background: #0006 }
.outside h2, .outside p { margin: 0; white-space: pre-line }
.outside h2 { font-size: 17px; line-height: 1.3; font-weight: 600 }
.outside button, .outside input { font: inherit; color: inherit; border: 0; background: none }
.outside button { cursor: pointer; overflow-wrap: normal }

.outside.dialog { width: 280px; border-radius: 16px; background: #f7f7f8; text-align: center }
.outside.dialog header { padding: 20px 18px; display: grid; gap: 6px }
.outside.dialog p { font-size: 13px }
.outside.dialog footer { display: grid; gap: 1px; padding-top: 1px; background: #d9d9de }
.outside.dialog footer:has(> :nth-child(2):last-child) { grid-template-columns: 1fr 1fr }
.outside.dialog button { padding: 11px 8px; background: #f7f7f8; color: #0a66d8; font-size: 16px }
.outside.dialog button.destructive { color: #d12c1f }

.outside.sheet { margin: auto 0 0; width: 100%; max-width: none; max-height: calc(100% - var(--inset-top)); gap: 16px;
  padding: 20px 20px calc(12px + var(--inset-bottom)); border-radius: 24px 24px 0 0 }
.outside.sheet header { display: grid; gap: 6px }
.outside.sheet header::before { content: 'Outside the app · simulated'; color: #6e6e73; font-size: 11px;
  letter-spacing: .06em; text-transform: uppercase }
.outside.sheet h2 { font-size: 21px }
.outside.sheet p { color: #55555a }
.outside.sheet footer { display: grid; gap: 8px }
.outside.sheet button { padding: 12px; border-radius: 12px; background: #f0f0f3; font-weight: 500 }
.outside.sheet button:first-child { background: #1c1c1e; color: white }
.outside.sheet button.destructive { color: #d12c1f }
.outside.sheet button.quiet { padding: 6px; background: none; color: #6e6e73; font-size: 13px }
.outside .field { display: grid; gap: 4px; color: #55555a; font-size: 13px }
.outside .field input { padding: 11px 12px; border: 1px solid #d0d0d6; border-radius: 12px; color: #1c1c1e; font-size: 16px }
.outside .switch { display: flex; align-items: center; justify-content: space-between; cursor: pointer }
.outside .switch input { appearance: none; flex: none; margin: 0; width: 48px; height: 28px; border-radius: 14px;
  background: radial-gradient(circle, white 11.5px, transparent 12.5px) 0 / 28px no-repeat #d0d0d6; transition: .15s }
.outside .switch input:checked { background-color: #2fb457; background-position: 100% }

.outside.page { margin: var(--inset-top) 0 0; width: 100%; max-width: none; height: calc(100% - var(--inset-top));
  max-height: none; border-radius: 14px 14px 0 0 }
.outside.page nav { display: flex; align-items: center; gap: 4px; padding-right: 16px; background: #3a3a3c; color: white }
.outside.page nav button { padding: 14px 16px; white-space: nowrap; font-weight: 500 }
.outside.page nav span { flex: 1; overflow: hidden; text-overflow: ellipsis; white-space: nowrap; text-align: right;
  font-size: 12px; opacity: .85 }
.outside.page iframe { flex: 1; width: 100%; border: 0 }
.outside.page section { margin: auto; padding: 32px; display: grid; gap: 12px; text-align: center }
`
