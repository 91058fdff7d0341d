/*
 * Shows one customer's report date in a flag, or a text if there is no report. The age is not
 * calculated here: `isOver90DaysOld` arrives with the customer, already worked out by
 * `listPensionCustomers`. For a date with that mark set, an adviser sees the theme 'warning' and a
 * customer 'semi-light'.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitFlag, KitItem } from '@tx-q7700/kit';
import type { PensionCustomer } from './pension-customers';

/**
 * Shows how old a customer's pension report is. Only advisers get a warning, because customers can't renew each other's
 * reports.
 */
@Component({
  selector: 'my-finances-pension-last-updated',
  imports: [DateOnlyPipe, KitFlag, KitItem, TranslatePipe],
  template: `
    <kit-item id="last-updated" size="xs">
      <p>{{ 'wealth.my-finances.overview.pension.date' | translate }}</p>
      @if (customer().pensionReportDate; as date) {
        <kit-flag
          slot="end"
          size="sm"
          [themeColor]="isAdvisor && customer().isOver90DaysOld ? 'warning' : 'semi-light'"
        >
          {{ date | dateOnly }}
        </kit-flag>
      } @else {
        <kit-flag slot="end" size="sm" [themeColor]="isAdvisor ? 'warning' : 'semi-light'">
          {{ 'wealth.my-finances.overview.pension.no-pension-info-report' | translate }}
        </kit-flag>
      }
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionLastUpdatedComponent {
  /**
   * Required, because the template reads the customer without a fallback.
   */
  readonly customer = input.required<PensionCustomer>();
  /**
   * Every role other than 'customer' counts as an adviser here.
   */
  protected readonly isAdvisor = inject(STATIC_MODULE_PROPS).role !== 'customer';
}
