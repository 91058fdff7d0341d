/*
 * Renders one month from an observable view model and reports presses to its parent. The async
 * pipe subscribes in the template, so nothing is shown before the first value. The component has
 * no store and doesn't navigate; both outputs leave that to the page around it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, LOCALE_ID, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { formatMonth } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFlag, KitSectionHeader } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { MonthValue, SpendingFeedGroup } from '../../data/contract';
import { SpendingCategoryItemComponent } from '../../overview';

/** Shows the largest categories of the newest month, with a button for all months. */
@Component({
  selector: 'tmq-spending-feed-fragment',
  imports: [AsyncPipe, KitButton, KitCard, KitFlag, KitSectionHeader, SpendingCategoryItemComponent, TranslatePipe],
  template: `
    @if (feedFragmentVM$() | async; as feed) {
      <kit-section-header [title]="nameOf(feed.month)">
        @if (feed.numberOfUncertainCategories; as count) {
          <kit-flag slot="end" themeColor="warning">{{
            'micro.transactions.spending.frontpage.feed.uncertain' | translate: { count: count }
          }}</kit-flag>
        }
      </kit-section-header>
      <kit-card>
        @for (group of feed.topCategoryGroups; track group.categoryId) {
          <tmq-spending-category-item
            [categoryName]="group.categoryName"
            [categoryIcon]="group.categoryIcon"
            [amount]="group.categoryAmount"
            [numberOfTransactions]="group.numberOfTransactions"
            [isUncertain]="group.isUncertain"
            (click)="feedCategoryClicked.emit(group)"
          />
        }
        <div slot="footer">
          <button kitButton attentionLevel="4" expand (click)="feedClicked.emit()">
            {{ 'micro.transactions.spending.frontpage.feed.show-all' | translate }}
          </button>
        </div>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingFeedFragmentComponent {
  private readonly locale = inject(LOCALE_ID);

  /**
   * The input holds the observable, not its value. If the parent passes another one, the async
   * pipe drops the old subscription and starts a new one.
   */
  readonly feedFragmentVM$ = input.required<
    Observable<{
      readonly month?: MonthValue;
      readonly topCategoryGroups: readonly SpendingFeedGroup[];
      /**
       * The flag is tested for truth, so 0 hides it just as undefined does.
       */
      readonly numberOfUncertainCategories?: number;
    }>
  >();
  readonly feedClicked = output<void>();
  /**
   * Emits the whole group, not only its id, because the action that opens the transactions takes a
   * SpendingFeedGroup.
   */
  readonly feedCategoryClicked = output<SpendingFeedGroup>();

  protected nameOf(month: MonthValue | undefined): string {
    // Date counts months from 0, and so must monthIndex: year 2024 with index 0 is January 2024.
    // Without a month the header stays but its title is empty.
    return month ? formatMonth(new Date(month.year, month.monthIndex), this.locale) : '';
  }
}
