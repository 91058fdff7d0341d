/*
 * Turns the flat list of category groups into one section for each month and renders a few
 * sections at a time. monthsOf() groups and sorts, shownMonths limits how many are drawn, and
 * showMore() raises that limit. Pressing a category dispatches an action with its group, and the
 * component itself doesn't navigate.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitLoadMore, KitPlaceholder, type LoadOnDemandEvent, sections } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import { SpendingFeedActions, type SpendingFeedGroup, type SpendingFeedVM } from '../../data/contract';
import { SpendingCategoryItemComponent } from '../../overview';
import { SpendingFeedSectionHeaderComponent } from './spending-feed-section-header.component';

/** Lists the categories of each month, the newest month first. */
@Component({
  selector: 'tmq-spending-categories-feed',
  imports: [
    AsyncPipe,
    KitCard,
    KitEmptyState,
    KitLoadMore,
    KitPlaceholder,
    SpendingCategoryItemComponent,
    SpendingFeedSectionHeaderComponent,
    TimingDirective,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    @let feed = categoryFeed$() | async;
    @if (!feed || (isLoadingFeed$() | async) !== false) {
      <kit-card><kit-placeholder avatar [count]="6" cvxTiming="tmq-team-2_categories" /></kit-card>
    } @else {
      @let months = monthsOf(feed);
      @for (month of months.slice(0, shownMonths()); track month.key) {
        <section>
          <tmq-spending-feed-section-header [selectedMonthId]="month.key" [categoryMonths]="feed.categoryMonths" />
          <kit-card>
            @for (group of month.items; track group.categoryId) {
              <tmq-spending-category-item
                [categoryName]="group.categoryName"
                [categoryIcon]="group.categoryIcon"
                [amount]="group.categoryAmount"
                [numberOfTransactions]="group.numberOfTransactions"
                [isUncertain]="group.isUncertain"
                (click)="open(group)"
              />
            }
          </kit-card>
        </section>
      } @empty {
        <kit-empty-state
          themeColor="warning"
          iconName="accounts-outline"
          [subtitle]="'micro.category-feed.no-categories-empty-state.sub-title' | translate"
        />
      }
      @if (months.length > shownMonths()) {
        <kit-load-more (loadOnDemand)="showMore($event)" />
      }
    }
  `,
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingCategoriesFeedComponent {
  private readonly store = inject(Store);

  readonly categoryFeed$ = input.required<Observable<SpendingFeedVM>>();
  /**
   * The template compares with false exactly, so the null that the async pipe gives before the
   * first value still shows the placeholder, not the empty state.
   */
  readonly isLoadingFeed$ = input.required<Observable<boolean>>();

  /** How many months are rendered. A year has hundreds of rows, so more are added as the customer scrolls. */
  protected readonly shownMonths = signal(2);

  /**
   * Groups without a section id share the key '', which sorts before the others. Keys are compared
   * as text in ascending order, so '10' would come before '2', and the newest month is first only
   * if its id sorts lowest. The template calls this again whenever the view is checked, so it
   * should stay cheap.
   */
  protected monthsOf({ allCategoryGroups }: SpendingFeedVM) {
    return sections(allCategoryGroups, ({ sectionId }) => sectionId ?? '').sort((one, other) =>
      one.key.localeCompare(other.key),
    );
  }

  protected showMore(event: LoadOnDemandEvent): void {
    // With five months the limit goes from 2 to 4 to 6. slice() accepts a limit beyond the end,
    // and as 5 is not above 6 the loader then disappears. The limit is never lowered, so a feed
    // that is loaded again keeps it.
    this.shownMonths.update((shown) => shown + 2);
    // Completed at once, because the months are already in memory and nothing is fetched.
    event.complete();
  }

  protected open(categoryGroup: SpendingFeedGroup): void {
    // A group without a section id belongs to no month that could be opened, so pressing it does
    // nothing.
    if (categoryGroup.sectionId)
      this.store.dispatch(SpendingFeedActions.navigateToSpendingFeedTransactions({ categoryGroup }));
  }
}
