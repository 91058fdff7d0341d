import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitOption, KitTitle } from '@tx-q7700/kit';
import { SecuritiesAndPoolsSortOrder } from '../contract';
import { EnumToArrayPipe } from './enum-to-array.pipe';
import { SECURITY_ORDERS, type SortingSettings } from './overview-settings';

/** Lets the customer sort securities and pool accounts. Each change is saved at once, and the drawer stays open. */
@Component({
  selector: 'cx3-securities-sorting-drawer',
  imports: [EnumToArrayPipe, IonRadioGroup, KitCard, KitOption, KitTitle, TranslatePipe],
  template: `
    @let title = 'investment.settings.sorting.securities-and-pool-drawer.title' | translate;
    <kit-title>{{ title }}</kit-title>
    <ion-radio-group
      [attr.aria-label]="title"
      [value]="settings()().securitiesAndPools"
      (ionChange)="selectionChange()?.($event.detail.value)"
    >
      <kit-card>
        @for (order of sortOrders | enumToArray; track order) {
          <kit-option [value]="order">
            <h3>{{ names[order] | translate }}</h3>
          </kit-option>
        }
      </kit-card>
    </ion-radio-group>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritiesSortingDrawerComponent {
  /** Returns the present settings. They are reset if a change can't be saved. */
  readonly settings = input.required<() => SortingSettings>();
  readonly selectionChange = input<(order: SecuritiesAndPoolsSortOrder) => void>();

  protected readonly sortOrders = SecuritiesAndPoolsSortOrder;
  protected readonly names = SECURITY_ORDERS;
}
