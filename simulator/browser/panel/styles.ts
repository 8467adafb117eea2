export const DESKTOP_STYLES = `
body { margin: 0 }
.desk { box-sizing: border-box; height: 100vh; display: flex; align-items: center; justify-content: center; gap: 5vw;
  background: radial-gradient(60% 70% at 22% 18%, #ded8ff, transparent),
    radial-gradient(50% 60% at 88% 96%, #f9e7e4, transparent), #f8f5fd }
.desk-phone { position: relative; flex: none; margin: 0 calc(207px * (var(--scale) - 1)); padding: 12px;
  scale: var(--scale); border-radius: 58px; background: #15121c;
  box-shadow: inset 0 0 0 1.5px #57506a, inset 0 0 0 4px #15121c, 0 30px 60px -10px #4214a055 }
.desk-phone iframe { display: block; width: 390px; height: 844px; border: 0; border-radius: 46px; background: white }
.desk-phone::before { content: ''; position: absolute; top: 190px; right: -3px; width: 3px; height: 92px;
  border-radius: 0 3px 3px 0; background: #2c2738 }
.desk-phone::after { content: ''; position: absolute; top: 11px; left: 50%; translate: -50%; width: 128px; height: 9px;
  border-radius: 0 0 12px 12px; background: #15121c }
.desk-phone.android { border-radius: 42px }
.desk-phone.android iframe { border-radius: 30px }
.desk-phone.android::after { top: 3px; width: 6px; height: 6px; border-radius: 50%; background: #3d3750 }
.desk-side { flex: none; width: 400px; height: min(868px, 100vh - 28px) }
.desk-side .panel { border-radius: 24px; box-shadow: 0 0 0 1px #7232e014, 0 20px 50px -20px #4214a040 }
`

export const PANEL_STYLES = `
.drawer { width: 100%; max-width: none; height: 100%; max-height: none; border: 0; padding: 0 }
.drawer[open] { display: grid; grid-template: auto minmax(0, 1fr) / 100% }
.drawer-close { padding: 12px; border: 0; background: #1d004f; color: white; font: 500 14px Garnett, sans-serif }

.panel, .panel * { box-sizing: border-box }
.panel { height: 100%; padding: 20px 20px 8px; display: flex; flex-direction: column; gap: 12px; overflow: auto;
  background: white; color: #1c1626; font: 13px/1.35 Garnett, sans-serif }
.panel > :not(.tab, .activity) { flex: none }
.panel header { display: flex; align-items: center; justify-content: space-between }
.panel h1 { margin: 0; font-size: 19px; font-weight: 600; letter-spacing: -.01em }
.panel h2 { margin: 0 0 6px; color: #756d85; font-size: 11px; font-weight: 500; letter-spacing: .06em;
  text-transform: uppercase }
.panel b { font-weight: 500 }
.panel .note { margin: 0; color: #756d85; font-size: 12px }
.panel .row { display: flex; gap: 6px }
.panel .row + .row { margin-top: 6px }
.panel .row > * { flex: 1 1 auto }
.panel .row > input, .panel .row > select { flex: 1 1 0; min-width: 0 }
.panel .row > button { padding: 0 4px }

.panel button, .panel input, .panel select, .panel textarea { height: 34px; padding: 0 10px; border-radius: 10px;
  border: 1px solid #e4dfee; background: white; color: inherit; font: inherit; outline-color: #7232e0 }
.panel button { cursor: pointer; font-weight: 500; white-space: nowrap }
.panel button:hover { border-color: #bfa5f0; background: #f8f5fd }
.panel .row button.main { flex: none; padding: 0 16px; border: 0; background: #7232e0; color: white }
.panel button.chip, .panel .line button { height: 28px; border: 0; border-radius: 14px; background: #f1ebfc;
  color: #5b21c0; font-size: 12px }
.panel textarea { flex: 1; padding: 10px; resize: none; background: #fbfaff; white-space: pre }
.panel textarea, .panel pre, .panel summary span { font: 11px/1.5 ui-monospace, Menlo, monospace }

.panel .segments { display: flex; padding: 3px; border-radius: 11px; background: #f3f0f9 }
.panel .segments button { flex: 1 1 auto; height: 28px; padding: 0 12px; border: 0; border-radius: 8px; background: none;
  color: #655d75 }
.panel .segments [aria-pressed='true'] { background: white; color: #5b21c0; box-shadow: 0 1px 3px #1d004f22 }

.panel .tab { flex: 0 1 410px; min-height: 200px; overflow: auto; display: flex; flex-direction: column; gap: 8px }
.panel .tab[hidden] { display: none }
.panel .tab section { margin-top: 4px }
.panel .line { display: flex; align-items: center; gap: 10px; padding: 4px 0 }
.panel .line div { flex: 1; min-width: 0; display: grid }
.panel .line span { color: #756d85; font-size: 12px; overflow-wrap: anywhere }

.panel .activity { flex: 1; min-height: 130px; padding-top: 12px; display: flex; flex-direction: column; gap: 6px;
  border-top: 1px solid #eee9f6 }
.panel .activity .segments { flex: none }
.panel .entries { flex: 1 1 0; overflow: auto }
.panel .entries:empty::before { content: 'Nothing yet.'; display: block; padding: 12px; color: #756d85; text-align: center }
.panel details { border-bottom: 1px solid #f5f2fa }
.panel summary { display: flex; align-items: baseline; gap: 8px; padding: 6px 0; cursor: pointer; white-space: nowrap }
.panel summary > * { overflow: hidden; text-overflow: ellipsis }
.panel summary span { flex: 1 1 0; color: #857d95 }
.panel pre { margin: 0 0 8px; padding: 10px; border-radius: 10px; background: #f8f5fd; white-space: pre-wrap;
  overflow-wrap: anywhere }
`
