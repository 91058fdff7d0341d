/*
 * Shows a card with a date range selector and, if there are several account owners, a dropdown to
 * pick one of them. The card keeps no choice of its own. The setup, the selected owner and the
 * selected range come in as inputs, and a new choice goes out as an event, so storing it and
 * passing it back is up to the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFormField } from '@tx-q7700/kit';
import { type DateRange, DateRangeSelectorComponent } from '../kit';
import type { CostAccountOwner, CostInquiriesSetup } from './cost-inquiries';

/** The owner and the period to search for. */
@Component({
  selector: 'cx3-search-parameters',
  imports: [DateRangeSelectorComponent, IonSelect, IonSelectOption, KitCard, KitFormField, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <cx3-date-range-selector
        isSameDateRangePossible
        titleKey="investment.costs.inquiries.period-title"
        [disableWeekends]="false"
        [minDate]="setup().minDate"
        [maxDate]="setup().endDate"
        [selectedRange]="selectedDateRange()"
        (selectedRangeChange)="selectedDateRangeChange.emit($event)"
      />
      @if (setup().accountOwners.length > 1) {
        <kit-form-field [label]="'investment.costs.inquiries.owner' | translate">
          <ion-select
            interface="popover"
            data-testid="owner"
            [value]="selectedOwner()?.id"
            (ionChange)="choose($event.detail.value)"
          >
            @for (owner of setup().accountOwners; track owner.id) {
              <ion-select-option [value]="owner.id">{{ owner.name }}</ion-select-option>
            }
          </ion-select>
        </kit-form-field>
      }
    </kit-card>
  `,
  styles: `
    kit-form-field {
      margin-bottom: -1.625rem; /* removes the space for an error message, which this field never has */
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchParametersComponent {
  readonly setup = input.required<CostInquiriesSetup>();
  /**
   * May be undefined, and the dropdown then gets no value. With a single owner the dropdown is not
   * rendered, so a choice can't come from here and the parent has to know the owner by itself.
   */
  readonly selectedOwner = input<CostAccountOwner>();
  readonly selectedDateRange = input<DateRange>();
  readonly selectedOwnerChange = output<CostAccountOwner>();
  readonly selectedDateRangeChange = output<Required<DateRange>>();

  protected choose(id: Given): void {
    // The dropdown delivers just an id, so the owner is looked up again in the setup. The `!`
    // relies on the options being built from this same list; an id that is not in it would emit
    // undefined.
    this.selectedOwnerChange.emit(this.setup().accountOwners.find((owner) => owner.id === id)!);
  }
}
