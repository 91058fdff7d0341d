/*
 * Renders the reorderable list of overview sections and turns each toggle or move into one setting
 * to save. The `list` template calls itself for a section that has `items`, so the nested list
 * gets the same handles and toggles but another key. Nothing is stored here: a change leaves
 * through `settingChanged`, and the screen follows when the parent passes new `items`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitReorder, KitReorderHandle, KitSectionHeader, type ReorderEvent } from '@tx-q7700/kit';
import { InvestmentPreferenceKey, type PreferenceItem } from '../contract';
import { moveItem, type OverviewOrderItem } from './overview-settings';

/** One section of the overview, with a handle to move it and, if possible, a toggle to hide it. */
@Component({
  selector: 'cx3-settings-overview-order-item',
  imports: [IonToggle, KitItem, TranslatePipe],
  template: `
    @let name = item().translateKey | translate;
    <kit-item>
      <h3>{{ name }}</h3>
      @if (item().enabled !== undefined) {
        <ion-toggle
          slot="end"
          [attr.aria-label]="name"
          [checked]="item().enabled"
          (ionChange)="toggleState.emit({ item: item(), checked: $event.detail.checked })"
        />
      }
      <ng-content select="kit-reorder-handle" ngProjectAs="[slot=end]" />
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewOrderItemComponent {
  /**
   * The toggle is rendered if `enabled` is not undefined, so a section with `enabled: false` still
   * has one and can be shown again.
   */
  readonly item = input.required<OverviewOrderItem>();
  readonly toggleState = output<{ item: OverviewOrderItem; checked: boolean }>();
}

/** Lets the customer hide and sort the sections of the overview. */
@Component({
  selector: 'cx3-settings-overview-order',
  imports: [
    KitCard,
    KitReorder,
    KitReorderHandle,
    KitSectionHeader,
    NgTemplateOutlet,
    OverviewOrderItemComponent,
    TranslatePipe,
  ],
  template: `
    <kit-section-header
      [title]="'investment.settings.overview-order.title' | translate"
      [subtitle]="'investment.settings.overview-order.subtitle' | translate"
    />
    <kit-card>
      <ng-container [ngTemplateOutlet]="list" [ngTemplateOutletContext]="{ items: items(), key: keys.sections }" />
    </kit-card>

    <ng-template #list let-items="items" let-key="key">
      <kit-reorder [class.sub-items]="key === keys.holding" (reorder)="move(items, key, $event)">
        @for (item of $any(items); track item.id) {
          <div>
            <cx3-settings-overview-order-item [item]="item" (toggleState)="toggle($event.item, $event.checked)">
              <kit-reorder-handle />
            </cx3-settings-overview-order-item>
            @if (item.items) {
              <ng-container
                [ngTemplateOutlet]="list"
                [ngTemplateOutletContext]="{ items: item.items, key: keys.holding }"
              />
            }
          </div>
        }
      </kit-reorder>
    </ng-template>
  `,
  styleUrl: '../kit/styles/close-part.css',
  styles: `
    .sub-items {
      display: block;
      padding-inline-start: var(--kit-space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsOverviewOrderComponent {
  /**
   * Expected in display order, with the nested sections already attached, as `overviewOrderOf`
   * returns them.
   */
  readonly items = input.required<readonly OverviewOrderItem[]>();
  readonly settingChanged = output<PreferenceItem>();

  /**
   * A key does two jobs in the template: it names the setting that a list is saved to, and it
   * tells the nested list, which is indented, from the outer one.
   */
  protected readonly keys = {
    sections: InvestmentPreferenceKey.overviewSortOrder,
    holding: InvestmentPreferenceKey.holdingSortOrder,
  };

  /**
   * A section without a `preference` has no setting to store the state in, so nothing is emitted
   * for it.
   */
  protected toggle({ preference }: OverviewOrderItem, checked: boolean): void {
    if (preference) this.settingChanged.emit({ key: preference, value: checked });
  }

  /**
   * Emits the ids of the whole list, not just the moved one, because `inOrder` puts ids that are
   * missing from the saved order first. Moving from 0 to 1 in HOLDING, YOUR_ORDERS saves
   * YOUR_ORDERS, HOLDING. `items` must be the list that the event's positions refer to, which is
   * why the template passes its own `items` and `key`.
   */
  protected move(items: readonly OverviewOrderItem[], key: InvestmentPreferenceKey, event: ReorderEvent): void {
    this.settingChanged.emit({ key, value: moveItem(items, event).map(({ id }) => id) });
  }
}
