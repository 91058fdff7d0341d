/*
 * Opens the front page in two steps: a visit first asks SpendingGuard, and only the answer true
 * marks the page as open and dispatches the action that initializes spending. After that the page
 * just reads the store through selectors and derives from them what is known, has failed, is
 * loading or is empty. Presses go back to the store as actions.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { PressService, TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitFailed, KitIcon, KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { filter, Subject, switchMap } from 'rxjs';
import { loadFigures, SpendingGuard } from '../../data';
import {
  SpendingAccountsActions,
  SpendingAccountsSelectors,
  SpendingCardActions,
  SpendingCardSelectors,
  SpendingFeedActions,
  type SpendingFeedGroup,
  SpendingFeedSelectors,
  SpendingInitActions,
} from '../../data/contract';
import { SpendingFeedFragmentComponent } from './spending-feed-fragment.component';
import { SpendingGraphCardComponent } from './spending-graph-card.component';

/** The first page of spending: a chart of the year or the month, and the newest categories. */
@Component({
  selector: 'tmq-spending-frontpage',
  imports: [
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitPage,
    KitPlaceholder,
    SpendingFeedFragmentComponent,
    SpendingGraphCardComponent,
    TimingDirective,
    TranslatePipe,
  ],
  templateUrl: './spending-frontpage.component.html',
  // These placeholders are as high as the content that replaces them. The second one leaves space for the month's name.
  styles: `
    .coming-sum {
      min-height: 30.875rem;
    }
    .coming-month {
      margin-top: 2.75rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingFrontpageComponent {
  private readonly store = inject(Store);

  /**
   * These stay observables to suit the inputs of SpendingGraphCardComponent, while the state this
   * class computes with is read as signals.
   */
  protected readonly card = {
    yearlyData$: this.store.select(SpendingCardSelectors.getYearlyChartData),
    yearAmount$: this.store.select(SpendingCardSelectors.getCurrentYearSpentAmount),
    yearDifference$: this.store.select(SpendingCardSelectors.getYearlyPercentageDifference),
    yearLabels$: this.store.select(SpendingCardSelectors.getLabelsForFirstAndLastDayOfCurrentYear),
    monthlyData$: this.store.select(SpendingCardSelectors.getMonthlyChartData),
    monthAmount$: this.store.select(SpendingCardSelectors.getCurrentMonthSpentAmount),
    monthDifference$: this.store.select(SpendingCardSelectors.getMonthPercentageDifference),
    monthLabels$: this.store.select(SpendingCardSelectors.getLabelsForFirstAndLastDayOfCurrentMonth),
  };
  protected readonly feedFragment$ = this.store.select(SpendingFeedSelectors.getFeedFragmentVM);
  protected readonly accountsText = this.store.selectSignal(SpendingAccountsSelectors.getAccountButtonText);
  protected readonly numberOfAccounts = this.store.selectSignal(SpendingAccountsSelectors.getNumberOfSelectedAccounts);

  private readonly knownCard = this.store.selectSignal(SpendingCardSelectors.getSpendingCard);
  private readonly cardError = this.store.selectSignal(SpendingCardSelectors.getSpendingCardError);
  private readonly feedError = this.store.selectSignal(SpendingFeedSelectors.getSpendingFeedError);
  private readonly isLoadingCard = this.store.selectSignal(SpendingCardSelectors.getSpendingCardLoading);
  private readonly isLoadingFeed = this.store.selectSignal(SpendingFeedSelectors.getIsLoadingSpendingFeed);
  private readonly months = this.store.selectSignal(SpendingFeedSelectors.getSpendingCategoryMonths);

  /**
   * A Subject keeps no value for late subscribers, so a visit sent before the constructor has
   * subscribed would be lost.
   */
  private readonly visits = new Subject<void>();
  private readonly isOpen = signal(false);
  protected readonly figures = loadFigures(() => this.visits.next());
  /**
   * Tests whether the field is there, not whether it has points: an empty list still counts as
   * known.
   */
  protected readonly isCardKnown = computed(() => !!this.knownCard().currentMonthDataPoints);
  protected readonly hasCardFailed = computed(() => !!this.cardError());
  /** The amounts can't be shown without the names of their categories. */
  protected readonly isFeedKnown = computed(() => this.figures.names() === 'known' && this.months().length > 0);
  /**
   * This can be true together with isFeedKnown(), when months are in the store and an error is set
   * as well. Code that uses both must decide which one wins.
   */
  protected readonly hasFeedFailed = computed(() => this.figures.names() === 'missing' || !!this.feedError());
  /**
   * One of the three is enough, so this stays true until the names, the card and the feed have all
   * finished.
   */
  protected readonly isReading = computed(
    () => this.figures.names() === 'loading' || this.isLoadingCard() || this.isLoadingFeed(),
  );
  /**
   * An empty list of months alone proves nothing, as it is also empty before the guard has
   * answered. isOpen() rules out that time, and the other two checks rule out a running or failed
   * load.
   */
  protected readonly hasNoData = computed(
    () => this.isOpen() && !this.isLoadingFeed() && !this.feedError() && this.months().length === 0,
  );

  constructor() {
    // Shows the page at once, even on a slow connection. New customers are then sent to the introduction.
    const [guard, presses, router] = [inject(SpendingGuard), inject(PressService), inject(Router)];
    // A new visit cancels a check that is still running, so only the latest answer counts. stay()
    // is called anew for each visit, and its predicate can drop the answer. takeUntilDestroyed()
    // comes last so that it also ends the inner check, and without an argument it works only in an
    // injection context such as this constructor.
    this.visits
      .pipe(
        switchMap(() => guard.canActivate().pipe(filter(presses.stay()))),
        takeUntilDestroyed(),
      )
      .subscribe((answer) => {
        // Any other answer is an address to go to. replaceUrl takes this page out of the history,
        // so that going back doesn't lead here and straight on again. The early return leaves
        // isOpen false and loads nothing.
        if (answer !== true) return void router.navigateByUrl(answer, { replaceUrl: true });
        this.isOpen.set(true);
        this.store.dispatch(SpendingInitActions.initialize());
      });
  }

  protected chooseAccounts(): void {
    this.store.dispatch(SpendingAccountsActions.accountPickerOpened());
  }

  /**
   * The flag tells which chart was pressed: true for the month, false for the year.
   */
  protected openOverview(isMonthlyChart: boolean): void {
    this.store.dispatch(SpendingCardActions.cardClicked({ isMonthlyChart }));
  }

  protected openFeed(): void {
    this.store.dispatch(SpendingFeedActions.feedResumeClicked());
  }

  protected openCategory(categoryGroup: SpendingFeedGroup): void {
    this.store.dispatch(SpendingFeedActions.navigateToSpendingFeedTransactions({ categoryGroup }));
  }
}
