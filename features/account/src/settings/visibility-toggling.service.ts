import { Injectable } from '@angular/core';
import type { AccountSetting } from '../gateway';

/**
 * Hides or shows an account together with its shadow accounts. `isUpdatedByGui` is false for each switch that was
 * changed only as a consequence: the next event of such a switch is ignored.
 */
@Injectable({ providedIn: 'root' })
export class VisibilityTogglingService {
  /**
   * Copies the settings and sets `isUpdatedByGui` to true, so that the next event of every switch counts as the
   * customer's.
   */
  initializeVisibilitySettingsToDefaults(settings: readonly AccountSetting[]): AccountSetting[] {
    return settings.map((setting) => ({
      ...setting,
      isUpdatedByGui: true,
      ...(setting.shadowAccounts && {
        shadowAccounts: this.initializeVisibilitySettingsToDefaults(setting.shadowAccounts),
      }),
    }));
  }

  /** Changes `settings` itself, and returns it. */
  updateVisibilitySettingsOnChange(
    checked: boolean,
    setting: AccountSetting,
    isSubItem: boolean,
    settings: AccountSetting[],
  ): AccountSetting[] {
    if (setting.isUpdatedByGui === false) setting.isUpdatedByGui = true;
    else if (isSubItem) this.changeVisibilitySettingForShadowAccount(checked, setting, settings);
    else this.changeVisibilitySettingForParentAccount(checked, setting);
    return settings;
  }

  changeVisibilitySettingForParentAccount(checked: boolean, setting: AccountSetting): void {
    setting.isVisible = checked;
    for (const shadowAccount of setting.shadowAccounts ?? []) follow(shadowAccount, checked);
  }

  changeVisibilitySettingForShadowAccount(
    checked: boolean,
    shadowAccount: AccountSetting,
    settings: readonly AccountSetting[],
  ): void {
    const parent = this.getParentAccountSetting(shadowAccount, settings);
    shadowAccount.isVisible = checked;
    if (checked || parent.shadowAccounts!.every(({ isVisible }) => !isVisible)) follow(parent, checked);
  }

  getParentAccountSetting(shadowAccount: AccountSetting, settings: readonly AccountSetting[]): AccountSetting {
    const parent = settings.find(({ shadowAccounts }) => shadowAccounts?.includes(shadowAccount));
    if (!parent) throw new Error(`Could not find parent account setting for shadow account: ${shadowAccount.id}`);
    return parent;
  }
}

function follow(setting: AccountSetting, isVisible: boolean): void {
  if (setting.isVisible === isVisible) return;
  setting.isUpdatedByGui = false;
  setting.isVisible = isVisible;
}
