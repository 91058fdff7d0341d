import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom } from 'rxjs';
import { SETTINGS_PATH } from './paths';
import type { DetailsSection, SettingsAnswer } from './records';

/** The customer's settings of notifications at the bank. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly gateway = inject(ParameterizedBffClient);

  getSettings(): Promise<SettingsAnswer> {
    return firstValueFrom(this.gateway.get<SettingsAnswer>(SETTINGS_PATH));
  }

  /** Answers all settings as they are now. */
  saveSettings(postUrl: string, updatedSections: readonly DetailsSection[]): Promise<SettingsAnswer> {
    return firstValueFrom(this.gateway.post<SettingsAnswer>(SETTINGS_PATH + postUrl, updatedSections));
  }
}
