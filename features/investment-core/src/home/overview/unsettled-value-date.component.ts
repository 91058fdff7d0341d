import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import type { PoolAccount } from '../../gateway';

/** Says which day the return of the pool accounts is of. */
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
  /** The bank calculates all of them on the same day. */
  protected readonly unsettledPoolValueDate = computed(
    () => this.accounts().find(({ unsettledValueDate }) => unsettledValueDate)?.unsettledValueDate,
  );
}
