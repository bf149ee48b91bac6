import './console.css';
import { settings } from '../../base/settings';
import { app } from '../app';
import { removeButton, showButton } from './button';
import { closeSheet, drawSheet, openSheet } from './sheet';

/** Without a server there are no administrators: everybody may use the console. */
const canGm = () => settings.AUTH_BASE === '' || app.authIsAdmin();

/** Brings button and console into line with who is signed in and what was seen. */
function jvGmSync(): void {
  if (canGm()) {
    showButton(openSheet);
    drawSheet();
  } else {
    closeSheet();
    removeButton();
  }
}

declare module '../../shell/act' {
  interface Actions {
    jvGmSync: typeof jvGmSync;
  }
}

Object.assign(globalThis, { jvGmSync });
jvGmSync();
