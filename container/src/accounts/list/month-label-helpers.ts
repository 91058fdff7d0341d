import type { Platform } from '@ionic/angular';
import { Keyboard } from '@capacitor/keyboard';

export * from './periods.contract';

/** Shows or hides the bar above the keyboard of an iPhone. */
export function setKeyboardAccessoryBarVisible(isVisible: boolean, platform: Platform): void {
  if (platform.is('hybrid') && platform.is('ios')) void Keyboard.setAccessoryBarVisible({ isVisible });
}
