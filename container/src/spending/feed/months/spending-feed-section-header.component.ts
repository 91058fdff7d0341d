import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, formatMonth } from '@tx-q7700/corvelle-sdk';
import { type SpendingFeedMonth, toSectionId } from '../../data/contract';

/** The heading of a month, with the month's total. */
@Component({
  selector: 'tmq-spending-feed-section-header',
  imports: [AmountPipe, TranslatePipe],
  template: `
    <h2>{{ name() }}</h2>
    @if (month(); as month) {
      <p>
        {{ 'micro.category-feed.monthly-total-label' | translate }}:
        <span class="kit-amount">{{ month.monthlyAmount | amount }}</span>
      </p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 var(--kit-space-s);
      color: var(--kit-text-color-semi-dark);
    }
    :host,
    h2 {
      font-size: var(--kit-font-size-sm);
      font-weight: 400;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingFeedSectionHeaderComponent {
  private readonly locale = inject(LOCALE_ID);

  /** The id of the month's section: "00" is the newest month. */
  readonly selectedMonthId = input<string>();
  readonly categoryMonths = input<readonly SpendingFeedMonth[]>();

  protected readonly month = computed(() =>
    this.categoryMonths()?.find(({ id }) => toSectionId(id) === this.selectedMonthId()),
  );
  protected readonly name = computed(() => {
    const month = this.month();
    return month ? formatMonth(new Date(month.year, month.monthIndex), this.locale) : '';
  });
}
