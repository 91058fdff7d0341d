/*
 * Shows the redemption price of a loan in a titled section, which is drawn only if the computed
 * list has a row.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Redemption } from '../contract';
import { givenRows, LoanDetailsRowsComponent } from './loan-details-rows.component';

@Component({
  selector: 'qzl-loan-details-redemption',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoanDetailsRowsComponent, TranslatePipe],
  template: `
    @if (rows().length) {
      <qzl-loan-details-rows [title]="'livingDetails_redemption_title' | translate" [rows]="rows()" />
    }
  `,
})
export class RedemptionComponent {
  readonly redemption = input<Redemption | null>();

  /**
   * Without a redemption the price is undefined. The template tests the length, as an empty list
   * would itself count as true.
   */
  protected readonly rows = computed(() =>
    givenRows([['livingDetails_redemption_redemptionPrice', this.redemption()?.redemptionPrice]]),
  );
}
