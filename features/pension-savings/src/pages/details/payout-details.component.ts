import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import type { Payout } from '../../data';
import { SectionCardItemComponent } from './section-card-item.component';
import { SectionWithCardComponent } from './section-with-card.component';

/** When the money can be had. */
@Component({
  selector: 'payout-details',
  imports: [DateOnlyPipe, SectionCardItemComponent, SectionWithCardComponent, TranslatePipe],
  template: `
    @let texts = 'pension-savings.details.payout-details.';
    <section-with-card [title]="texts + 'title' | translate" [subtitle]="texts + 'subtitle' | translate">
      @for (row of rows(); track row.name) {
        <section-card-item
          itemValueIsBold
          [itemTitle]="texts + row.name | translate"
          [itemSubtitle]="
            row.age ? (texts + 'your-age' | translate) + ' ' + row.age + ' ' + (texts + 'age' | translate) : ''
          "
          [itemValue]="row.date | dateOnly"
        />
      }
    </section-with-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayoutDetailsComponent {
  readonly payout = input.required<Payout>();

  protected readonly rows = computed(() => {
    const payout = this.payout();
    return [
      { name: 'agreed-upon', age: payout.agreedUponPayoutAge, date: payout.agreedUponPayoutDate },
      { name: 'earliest-possible', age: payout.earliestPossiblePayoutAge, date: payout.earliestPossiblePayoutDate },
      ...(payout.latestPossiblePayoutDate
        ? [{ name: 'latest-possible', age: payout.latestPossiblePayoutAge, date: payout.latestPossiblePayoutDate }]
        : []),
    ];
  });
}
