/*
 * Loads the customer's trading classes and shows those with access, an empty state or a failure
 * notice. `load` feeds the repository's answer into `elements`, and the computed lists all derive
 * from its value. A press on a row opens the details of that class, and the add button opens a
 * picker with the open classes. Both modals get `onQuizClosed`, which loads the list again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitEmptyState,
  KitFailed,
  KitIcon,
  KitLoading,
  KitPage,
  loadInView,
  type RefreshEvent,
} from '@tx-q7700/kit';
import { map, tap } from 'rxjs';
import type { TradingAccessOverviewElement } from '../contract';
import { InvestmentModalsService, Loaded } from '../shell';
import { TradingAccessOverviewElementListComponent } from './trading-access-overview-element-list.component';
import { TradingAccessRepositoryService } from './trading-access-repository.service';

/** Shows which classes the customer may trade, and lets him take the quiz for others. */
@Component({
  selector: 'cx3-trading-access-overview-page',
  imports: [
    KitButton,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitLoading,
    KitPage,
    TradingAccessOverviewElementListComponent,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'trading-access.overview.header' | translate" (refresh)="load($event)">
      <kit-loading shape="cards" [loading]="elements.isLoading()">
        @if (elements.hasFailed() || elements.isStale()) {
          <kit-failed
            [title]="'investment.default-empty-state-title' | translate"
            [subtitle]="message() || ('investment.default-empty-state-message' | translate)"
            [kept]="elements.isStale()"
            (retry)="load()"
          />
        }
        @if (hasATradingAccess()) {
          <div class="kit-stack">
            <p>{{ 'trading-access.overview.my-accesses-explanation' | translate }}</p>
            <cx3-trading-access-overview-element-list
              [overviewElements]="completedElements()"
              (listItemClicked)="listItemClicked($event)"
            />
            @if (hasQuizzesInDrawer()) {
              <div>
                <button kitButton attentionLevel="2" data-testid="add" (click)="addTradeAccess()">
                  <kit-icon name="add" />{{ 'trading-access.overview.add' | translate }}
                </button>
              </div>
            }
          </div>
        } @else if (elements.value()) {
          <kit-empty-state
            size="page"
            customIconName="graph-up"
            [title]="'trading-access.overview.none-available' | translate"
            [subtitle]="'trading-access.overview.none-available-explanation' | translate"
          >
            <button kitButton data-testid="add" (click)="addTradeAccess()">
              {{ 'trading-access.overview.get-access' | translate }}
            </button>
          </kit-empty-state>
        }
      </kit-loading>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessOverviewPageComponent {
  private readonly modals = inject(InvestmentModalsService);
  private readonly repository = inject(TradingAccessRepositoryService);

  protected readonly elements = new Loaded<readonly TradingAccessOverviewElement[]>();
  /** The bank's message, which may replace the list. */
  protected readonly message = signal('');
  /**
   * A missing value counts as an empty list, so `hasATradingAccess` is false before the first
   * answer. The template therefore also checks `elements.value()` before it shows the empty state.
   */
  protected readonly completedElements = computed(() =>
    (this.elements.value() ?? []).filter(({ hasAccess }) => hasAccess),
  );
  protected readonly hasATradingAccess = computed(() => this.completedElements().length > 0);
  /**
   * A class with access that is limited is in both lists: it is shown among the customer's
   * accesses and is still offered in the picker.
   */
  private readonly openElements = computed(() =>
    (this.elements.value() ?? []).filter(({ hasAccess, limitedAccess }) => !hasAccess || limitedAccess),
  );
  protected readonly hasQuizzesInDrawer = computed(() => this.openElements().length > 0);

  /** Reloads even if the result of the quiz is unknown: the customer may have got access. */
  private readonly onQuizClosed = () => this.load();

  constructor() {
    loadInView(() => this.load());
  }

  /**
   * The page passes its refresh event; the retry button, `loadInView` and `onQuizClosed` call this
   * without one.
   */
  protected load(refresh?: RefreshEvent): void {
    // `tap` must stand before `map`. The error that `map` throws for a message then doesn't reach
    // the `error` handler of `tap`, which would clear the message just stored. A failed request
    // does reach it, so no message from an earlier answer stays.
    const answer = this.repository.getOverview().pipe(
      tap({ next: ({ message }) => this.message.set(message ?? ''), error: () => this.message.set('') }),
      map(({ data, message }) => {
        // An answer with a message counts as a failure, even if it has data too. The template
        // takes the text from `message`, not from this error.
        if (message) throw new Error(message);
        return data;
      }),
    );
    this.elements.load(answer, refresh);
  }

  protected listItemClicked(element: TradingAccessOverviewElement): void {
    // `onQuizClosed` is an arrow function in a field, so it keeps its `this` when it is called as
    // a plain function.
    this.modals.showModal('TRADING_ACCESS_CLASS_DETAILS', {
      modalConfig: { componentProps: { element, onQuizClosed: this.onQuizClosed } },
    });
  }

  protected addTradeAccess(): void {
    // The open classes are read at the moment of the press, so a later `load` doesn't change the
    // array that was handed over.
    this.modals.showModal('TRADING_ACCESS_CLASS_PICKER', {
      modalConfig: { componentProps: { overviewElements: this.openElements(), onQuizClosed: this.onQuizClosed } },
    });
  }
}
