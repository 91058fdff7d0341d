import { inject, Injectable } from '@angular/core';
import type { Resolve } from '@angular/router';
import { LivingSettingsFacade } from './settings';

/** Starts to load the settings. The page opens without waiting for them. */
@Injectable({ providedIn: 'root' })
export class SettingsResolver implements Resolve<void> {
  private readonly settings = inject(LivingSettingsFacade);

  resolve(): void {
    this.settings.loadSettings();
  }
}
