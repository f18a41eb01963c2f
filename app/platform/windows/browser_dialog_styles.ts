export const dialogStyles = `
.system-dialog {
  color-scheme: light dark;
  padding: 0;
  border: 0;
  background: none;
  color: light-dark(#000, #fff);
  font: 17px/1.3 system-ui, sans-serif;
  overflow: visible;
}
.system-dialog.ios {
  --panel: light-dark(#f2f2f7, #2c2c2e);
  --action: light-dark(#007aff, #0a84ff);
  --danger: light-dark(#d70015, #ff6961);
  --line: light-dark(#3c3c4349, #54545899);
}
.system-dialog.android {
  --panel: light-dark(#fff, #2d2f31);
  --action: light-dark(#0b57d0, #a8c7fa);
  --danger: light-dark(#b3261e, #f2b8b5);
}
.system-dialog::backdrop { background: #00000066; }
.system-dialog .panel { background: var(--panel); overflow: hidden; }
.system-dialog .texts { max-height: 60vh; overflow-y: auto; white-space: pre-line; overflow-wrap: anywhere; }
.system-dialog h2, .system-dialog p { margin: 0; font-size: inherit; font-weight: inherit; }
.system-dialog .buttons { display: flex; flex-wrap: wrap; }
.system-dialog button {
  box-sizing: border-box;
  margin: 0;
  border: 0;
  min-height: 44px;
  background: none;
  color: var(--action);
  font: inherit;
  white-space: pre-line;
  cursor: pointer;
}
.system-dialog button:is(:hover, :active) { background: light-dark(#0000000f, #ffffff1a); }
.system-dialog button:focus { outline: none; }
.system-dialog button:focus-visible { outline: 2px solid var(--action); outline-offset: -3px; }
.system-dialog button.destructive { color: var(--danger); }
.system-dialog button:disabled { opacity: 0.4; cursor: default; }

.ios.alert { width: 270px; text-align: center; }
.ios .panel { border-radius: 14px; }
.ios button.strong { font-weight: 600; }
.ios.alert .texts { padding: 19px 16px; }
.ios.alert h2 { font-weight: 600; }
.ios.alert p { font-size: 13px; }
.ios.alert h2 + p { margin-top: 3px; }
.ios.alert button { flex: 1 0 100%; padding: 11px 8px; box-shadow: 0 0 0 0.5px var(--line); }
.ios.alert .pair button { flex-basis: 40%; }

.sheet { width: 100%; max-width: 480px; margin: auto auto 0; }
.sheet button { flex: 1 0 100%; }
.ios.sheet { box-sizing: border-box; padding: 0 8px 8px; }
.ios.sheet .texts { padding: 14px 16px; text-align: center; font-size: 13px; opacity: 0.7; }
.ios.sheet h2 { font-weight: 600; }
.ios.sheet button { min-height: 57px; padding: 12px 16px; font-size: 20px; box-shadow: 0 0 0 0.5px var(--line); }
.ios.sheet .panel + .panel { margin-top: 8px; }

.android.alert { width: 312px; }
.android.alert .panel { border-radius: 28px; }
.android.alert .texts { padding: 24px 24px 12px; }
.android.alert h2 { font-size: 22px; }
.android.alert p { font-size: 14px; }
.android.alert h2 + p { margin-top: 14px; }
.android.alert .buttons { justify-content: flex-end; gap: 0 8px; padding: 4px 16px 16px; }
.android.alert button { padding: 10px 12px; border-radius: 22px; font-size: 14px; font-weight: 500; }

.android.sheet .panel { border-radius: 28px 28px 0 0; padding: 12px 0; }
.android.sheet .panel + .panel { border-radius: 0; padding-top: 0; margin-top: -12px; }
.android.sheet .texts { padding: 12px 24px; font-size: 14px; opacity: 0.7; }
.android.sheet button { min-height: 56px; padding: 0 24px; color: inherit; font-size: 16px; text-align: start; }
`
