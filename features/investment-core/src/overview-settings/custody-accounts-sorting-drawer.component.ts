import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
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
import type { CustodyAccount } from '../gateway';
import { EnumToArrayPipe } from './enum-to-array.pipe';
import { CUSTODY_ACCOUNT_ORDERS, moveItem } from './overview-settings';

/** Each choice counts at once; an order of the customer's own is made by dragging. */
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
    <ion-radio-group [attr.aria-label]="title" [value]="order()" (ionChange)="choose($event.detail.value)">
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
  readonly selected = input<CustodyAccountsSortOrder>();
  readonly customSorting = input<readonly CustodyAccount[]>([]);
  readonly selectionChange = input<(order: CustodyAccountsSortOrder) => void>();
  /** Gets the public ids. */
  readonly customSortingChange = input<(order: string[]) => void>();

  protected readonly sortOrders = CustodyAccountsSortOrder;
  protected readonly names = CUSTODY_ACCOUNT_ORDERS;
  protected readonly order = linkedSignal(this.selected);
  protected readonly accounts = linkedSignal(this.customSorting);

  protected choose(order: CustodyAccountsSortOrder): void {
    this.order.set(order);
    this.selectionChange()?.(order);
  }

  protected customOrderChanged(event: ReorderEvent): void {
    this.accounts.update((accounts) => moveItem(accounts, event));
    this.customSortingChange()?.(this.accounts().map(({ accountNumber }) => accountNumber.publicId));
  }
}
