import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitIcon, KitLoading, KitPage, type RefreshEvent } from '@tx-q7700/kit';
import { finalize, take } from 'rxjs';
import type { TradingAccessOverviewElement } from '../contract';
import { InvestmentModalsService } from '../core';
import { TradingAccessOverviewElementListComponent } from './trading-access-overview-element-list.component';
import { TradingAccessRepositoryService } from './trading-access-repository.service';

/** What the customer may trade, and the way to more. */
@Component({
  selector: 'cx3-trading-access-overview-page',
  imports: [
    KitButton,
    KitEmptyState,
    KitIcon,
    KitLoading,
    KitPage,
    TradingAccessOverviewElementListComponent,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'trading-access.overview.header' | translate" defaultBackHref="/" (refresh)="load($event)">
      <kit-loading shape="cards" [loading]="isLoading()">
        @if (hasFailed()) {
          <kit-empty-state
            iconName="warning"
            themeColor="warning"
            [title]="'investment.default-empty-state-title' | translate"
            [subtitle]="message() || ('investment.default-empty-state-message' | translate)"
            (retry)="load()"
          />
        } @else if (hasATradingAccess()) {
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
        } @else {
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
  private readonly lifetime = inject(DestroyRef);
  private readonly modals = inject(InvestmentModalsService);
  private readonly repository = inject(TradingAccessRepositoryService);

  private readonly elements = signal<readonly TradingAccessOverviewElement[]>([]);
  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);
  /** Why there is nothing to show, if the bank says so. */
  protected readonly message = signal('');
  protected readonly completedElements = computed(() => this.elements().filter(({ hasAccess }) => hasAccess));
  protected readonly hasATradingAccess = computed(() => this.completedElements().length > 0);
  private readonly openElements = computed(() =>
    this.elements().filter(({ hasAccess, limitedAccess }) => !hasAccess || limitedAccess),
  );
  protected readonly hasQuizzesInDrawer = computed(() => this.openElements().length > 0);

  private readonly onQuizClosed = (hasAccess?: boolean) => {
    if (hasAccess) this.load();
  };

  constructor() {
    this.load();
  }

  /** What the page shows stays while it is refreshed. */
  protected load(refresh?: RefreshEvent): void {
    if (!refresh) this.isLoading.set(true);
    this.repository
      .getOverview()
      .pipe(
        take(1),
        finalize(() => {
          this.isLoading.set(false);
          refresh?.complete();
        }),
        takeUntilDestroyed(this.lifetime),
      )
      .subscribe({
        next: ({ data, message }) => {
          this.hasFailed.set(!!message);
          this.message.set(message ?? '');
          if (!message) this.elements.set(data);
        },
        error: () => {
          this.hasFailed.set(true);
          this.message.set('');
        },
      });
  }

  protected listItemClicked(element: TradingAccessOverviewElement): void {
    this.modals.showModal('TRADING_ACCESS_CLASS_DETAILS', {
      modalConfig: { componentProps: { element, onQuizClosed: this.onQuizClosed } },
    });
  }

  protected addTradeAccess(): void {
    this.modals.showModal('TRADING_ACCESS_CLASS_PICKER', {
      modalConfig: { componentProps: { overviewElements: this.openElements(), onQuizClosed: this.onQuizClosed } },
    });
  }
}
