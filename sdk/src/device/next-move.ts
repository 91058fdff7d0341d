import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { filter } from 'rxjs';
import { KEYBOARD_PLUGIN, WINDOW_TOKEN } from '../tokens';

/**
 * Calls `react` at each click, navigation and opening of the keyboard, until the calling component or service is
 * destroyed.
 */
export function onNextMove(react: () => void): void {
  const lifetime = inject(DestroyRef);
  const window = inject(WINDOW_TOKEN);
  const listener = () => react();

  window.addEventListener('click', listener, { capture: true });
  lifetime.onDestroy(() => window.removeEventListener('click', listener, { capture: true }));
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationStart),
      takeUntilDestroyed(),
    )
    .subscribe(listener);
  if (inject(Platform).is('hybrid')) {
    const keyboard = inject(KEYBOARD_PLUGIN).addListener('keyboardDidShow', listener);
    lifetime.onDestroy(() => void keyboard.then(({ remove }) => remove()));
  }
}
