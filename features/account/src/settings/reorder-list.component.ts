import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, output } from '@angular/core';
import { IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitReorder, KitReorderHandle, type ReorderEvent } from '@tx-q7700/kit';
import type { AccountSetting } from '../gateway';
import { VisibilityTogglingService } from './visibility-toggling.service';

/** A list of accounts and shadow accounts, which the customer can sort, hide and show. */
@Component({
  selector: 'app-reorder-list',
  imports: [IonToggle, KitCard, KitItem, KitReorder, KitReorderHandle, NgTemplateOutlet, TranslatePipe],
  templateUrl: './reorder-list.component.html',
  styles: `
    .sub-items {
      display: block;
      padding-inline-start: var(--kit-space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReorderListComponent {
  private readonly visibility = inject(VisibilityTogglingService);

  readonly accountSettings = input<readonly AccountSetting[] | null>();
  readonly settingsChanged = output<AccountSetting[]>();

  /** A copy of the settings, which contains the customer's changes. */
  protected readonly settings = linkedSignal(() => {
    const settings = this.accountSettings();
    return settings ? this.visibility.initializeVisibilitySettingsToDefaults(settings) : undefined;
  });

  protected move(list: AccountSetting[], { from, to }: ReorderEvent): void {
    list.splice(to, 0, ...list.splice(from, 1));
    this.settings.update((settings) => [...settings!]);
    this.report();
  }

  protected toggle(checked: boolean, setting: AccountSetting, isSubItem: boolean): void {
    const settings = this.visibility.updateVisibilitySettingsOnChange(checked, setting, isSubItem, this.settings()!);
    // `ion-toggle` emits only when the customer taps it, not when this code changes other switches. So `isUpdatedByGui`
    // must be true for all of them again.
    this.settings.set(this.visibility.initializeVisibilitySettingsToDefaults(settings));
    this.report();
  }

  private report(): void {
    this.settingsChanged.emit(structuredClone(this.settings()!));
  }
}
