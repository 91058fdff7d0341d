/*
 * Offers the sort orders as radio options and, while the custom order is chosen, a list of
 * accounts that can be moved. The drawer holds no copy of the settings: it reads them through the
 * `settings` function and reports changes through two callbacks. What it shows therefore changes
 * when that function returns something new, and not through the callbacks themselves.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitCard,
  KitItem,
  KitOption,
  KitReorder,
  KitReorderHandle,
  KitSectionHeader,
  KitTitle,
  type ReorderEvent,
} from '@tx-q7700/kit';
import { CustodyAccountsSortOrder } from '../contract';
import { AccountRowLabelComponent } from '../kit';
import { EnumToArrayPipe } from './enum-to-array.pipe';
import { CUSTODY_ACCOUNT_ORDERS, moveItem, type SortingSettings } from './overview-settings';

/** Lets the customer sort the custody accounts, also by dragging them. Each change is saved at once. */
@Component({
  selector: 'cx3-custody-accounts-sorting-drawer',
  imports: [
    AccountRowLabelComponent,
    EnumToArrayPipe,
    IonRadioGroup,
    KitCard,
    KitItem,
    KitOption,
    KitReorder,
    KitReorderHandle,
    KitSectionHeader,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    @let title = 'investment.settings.sorting.custody-accounts-drawer.title' | translate;
    <kit-title>{{ title }}</kit-title>
    <ion-radio-group [attr.aria-label]="title" [value]="order()" (ionChange)="selectionChange()?.($event.detail.value)">
      <kit-card>
        @for (order of sortOrders | enumToArray; track order) {
          <kit-option [value]="order">
            <h3>{{ names[order] | translate }}</h3>
          </kit-option>
        }
      </kit-card>
    </ion-radio-group>
    @if (order() === sortOrders.Custom) {
      <section>
        <kit-section-header [title]="'investment.settings.sorting.custody-accounts-drawer.custom' | translate" />
        <kit-card>
          <kit-reorder [disabled]="accounts().length < 2" (reorder)="customOrderChanged($event)">
            @for (account of accounts(); track account.accountNumber.publicId) {
              <kit-item>
                @if (account.owner) {
                  <cx3-investment-account-row-label [investmentAccount]="account" />
                } @else {
                  <h3>{{ account.name }}</h3>
                  <p>{{ account.ownerName }}</p>
                }
                <kit-reorder-handle slot="end" />
              </kit-item>
            }
          </kit-reorder>
        </kit-card>
      </section>
    }
  `,
  styleUrl: '../kit/styles/close-sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountsSortingDrawerComponent {
  /** Returns the present settings. They are reset if a change can't be saved. */
  readonly settings = input.required<() => SortingSettings>();
  /**
   * Gets the value of the chosen option. Both callbacks are optional, and a change without its
   * callback is simply not reported.
   */
  readonly selectionChange = input<(order: CustodyAccountsSortOrder) => void>();
  /** Receives the public ids in their new order. */
  readonly customSortingChange = input<(order: string[]) => void>();

  /**
   * The enum object itself, so that the template can list its values and compare the present order
   * with `Custom`.
   */
  protected readonly sortOrders = CustodyAccountsSortOrder;
  /**
   * Gives the translation key of the name for each sort order.
   */
  protected readonly names = CUSTODY_ACCOUNT_ORDERS;
  /**
   * The first call reads the input, the second runs the function in it. As this happens inside
   * `computed`, the signals that the function reads become dependencies, and a reset after a
   * failed save moves the radio button back while the drawer is open.
   */
  protected readonly order = computed(() => this.settings()().custodyAccounts);
  /**
   * With fewer than two accounts there is nothing to move, and the template disables the
   * reordering.
   */
  protected readonly accounts = computed(() => this.settings()().customSorting);

  /**
   * Works out the new list from the one shown and reports just the ids: if the first of the
   * accounts a and x moves down by one, the callback gets x, a. The whole order is reported, not
   * only the moved account.
   */
  protected customOrderChanged(event: ReorderEvent): void {
    const accounts = moveItem(this.accounts(), event);
    this.customSortingChange()?.(accounts.map(({ accountNumber }) => accountNumber.publicId));
  }
}
