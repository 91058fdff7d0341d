import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import type { PoolAccount } from '../../gateway';

/** The date on which the return of the pool accounts was calculated. */
@Component({
  selector: 'cx3-unsettled-value-date',
  imports: [DateOnlyPipe, TranslatePipe],
  template: `
    @if (unsettledPoolValueDate(); as date) {
      <p class="kit-text-sml">
        {{
          'investment.investment-accounts.pool-account-details.unsettled-value-date'
            | translate: { date: date | dateOnly }
        }}
      </p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnsettledValueDateComponent {
  readonly accounts = input.required<readonly PoolAccount[]>();
  /** The date is the same for all accounts. */
  protected readonly unsettledPoolValueDate = computed(
    () => this.accounts().find(({ unsettledValueDate }) => unsettledValueDate)?.unsettledValueDate,
  );
}
