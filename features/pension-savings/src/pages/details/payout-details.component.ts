/*
 * Turns the payout data into a list of rows, each with a title, an age and a date, and shows them
 * in a card. The agreed and the earliest payout always have a row, the latest only if it has a
 * date. A row without an age gets an empty subtitle, which the row component leaves out.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import type { Payout } from '../../data';
import { SectionCardItemComponent } from './section-card-item.component';
import { SectionWithCardComponent } from './section-with-card.component';

/** Shows when the scheme can be paid out. */
@Component({
  selector: 'payout-details',
  imports: [DateOnlyPipe, SectionCardItemComponent, SectionWithCardComponent, TranslatePipe],
  template: `
    <section-with-card
      [title]="'pension-savings.details.payout-details.title' | translate"
      [subtitle]="'pension-savings.details.payout-details.subtitle' | translate"
    >
      @for (row of rows(); track row.title) {
        <section-card-item
          itemValueIsBold
          [itemTitle]="row.title | translate"
          [itemSubtitle]="
            row.age
              ? ('pension-savings.details.payout-details.your-age' | translate) +
                ' ' +
                row.age +
                ' ' +
                ('pension-savings.details.payout-details.age' | translate)
              : ''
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

  /**
   * The titles are translation keys and also identify the rows in the template's loop, so each
   * must be different. An agreed age of 67, an earliest age of 62 and no latest date give two
   * rows, in that order. The first has the subtitle "67" between the two translated words.
   */
  protected readonly rows = computed(() => {
    const payout = this.payout();
    return [
      {
        title: 'pension-savings.details.payout-details.agreed-upon',
        age: payout.agreedUponPayoutAge,
        date: payout.agreedUponPayoutDate,
      },
      {
        title: 'pension-savings.details.payout-details.earliest-possible',
        age: payout.earliestPossiblePayoutAge,
        date: payout.earliestPossiblePayoutDate,
      },
      ...(payout.latestPossiblePayoutDate
        ? [
            {
              title: 'pension-savings.details.payout-details.latest-possible',
              age: payout.latestPossiblePayoutAge,
              date: payout.latestPossiblePayoutDate,
            },
          ]
        : []),
    ];
  });
}
