import { inject, Injectable } from '@angular/core';
import type { Resolve } from '@angular/router';
import { LivingSettingsFacade } from './settings';

/** Starts the load; the page does not wait for it. */
@Injectable({ providedIn: 'root' })
export class SettingsResolver implements Resolve<void> {
  private readonly settings = inject(LivingSettingsFacade);

  resolve(): void {
    this.settings.loadSettings();
  }
}
