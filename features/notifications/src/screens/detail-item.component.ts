/*
 * Shows one setting with its title, optional subtitle and a switch. The item comes in from the
 * section, and a change goes out to the store as an action, so the component keeps no copy of the
 * state.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonToggle } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { KitItem } from '@tx-q7700/kit';
import { NotificationSettingsActions } from '../settings/notification-settings.store';
import type { DetailItem, DetailsSectionType } from '../settings/records';

/** A switch for a channel or an account. */
@Component({
  selector: 'nfs-detail-item',
  imports: [IonToggle, KitItem],
  template: `
    <kit-item>
      {{ item().title }}
      @if (item().subtitle; as subtitle) {
        <p>{{ subtitle }}</p>
      }
      <ion-toggle
        slot="end"
        [attr.data-testid]="item().itemKey"
        [checked]="!!item().isEnabled"
        (ionChange)="change($event.detail.checked)"
      />
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailItemComponent {
  readonly item = input.required<DetailItem>();
  readonly detailsSectionType = input.required<DetailsSectionType>();

  private readonly store = inject(Store);

  protected change(isEnabled: boolean): void {
    // The action gets a copy of the item, because the input object belongs to the parent. With
    // isEnabled false and the switch turned on, newState has isEnabled true and all other fields
    // as before.
    const item = this.item();
    this.store.dispatch(
      NotificationSettingsActions.updateDetailItem({
        sectionType: this.detailsSectionType(),
        itemKey: item.itemKey,
        newState: { ...item, isEnabled },
      }),
    );
  }
}
