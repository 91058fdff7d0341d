/*
 * Loads a stock market index by the id in the route and prepares its header, its chart and its
 * sortable securities. One Loaded object holds the answer, and the header is derived from it but
 * can be overwritten with the rate of a quote point. The dialogs for real-time prices and
 * favorites get the reload callback, so that the page can fetch the index again afterwards.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitCard,
  KitFailed,
  KitFormField,
  KitPage,
  KitPlaceholder,
  KitSectionHeader,
  loadInView,
  type RefreshEvent,
} from '@tx-q7700/kit';
import { FadeAnimationDirective, Loaded, NavigationService, TrackTag } from '../shell';
import { SecurityTableComponent, SortingPipe, VisibleDirective } from '../kit';
import { type IndexDetails, InfoService, type SecuritySummary, type SortOption } from '../gateway';
import type { QuotePoint } from './chart/security-chart';
import { StockMarketChartComponent } from './chart/stock-market-chart.component';
import { DetailPageHeaderComponent, FavoriteButtonComponent } from './detail-page-header.component';
import { IndexSecurityListItemComponent } from './index-security-list-item.component';
import { pageHeaderOf } from './page-header-data';
import { SecurityActionsService } from './security-actions.service';

/** The page of a stock market index with its securities. */
@Component({
  selector: 'cx3-index-details-page',
  imports: [
    DetailPageHeaderComponent,
    FadeAnimationDirective,
    FavoriteButtonComponent,
    IndexSecurityListItemComponent,
    IonSelect,
    IonSelectOption,
    KitCard,
    KitFailed,
    KitFormField,
    KitPage,
    KitPlaceholder,
    KitSectionHeader,
    SecurityTableComponent,
    SortingPipe,
    StockMarketChartComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './index-details-page.component.html',
  styles: `
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
    kit-form-field {
      min-width: 9rem;
      /* Removes the space for an error message, which this field never has. */
      margin-bottom: -1.625rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IndexDetailsPageComponent {
  private readonly actions = inject(SecurityActionsService);
  private readonly info = inject(InfoService);
  private readonly navigation = inject(NavigationService);
  /**
   * Read once from the snapshot, so it stays the same for the life of this instance. The route
   * must have an indexId parameter, because the assertion only silences the compiler.
   */
  private readonly indexId = inject(ActivatedRoute).snapshot.paramMap.get('indexId')!;

  protected readonly narrow = { breakpoints: ['sm', 'md', 'lg'] } as const;
  /**
   * Has to stand above the fields that read from it, because field initializers run from top to
   * bottom.
   */
  private readonly details = new Loaded<IndexDetails>();
  protected readonly index = this.details.value;
  protected readonly isLoading$ = this.details.isLoading;
  private readonly chart = viewChild(StockMarketChartComponent);
  /**
   * Derived from the index, yet writable. A value that is set by hand lasts until the header is
   * derived again, for example after a reload has delivered a new index.
   */
  protected readonly pageHeaderData$ = pageHeaderOf(this.index, this.chart);

  /**
   * The first entry is the initial choice, so the order matters. Winners and losers use the same
   * property in opposite directions: changes of 3, -1 and 0.5 percent become 3, 0.5, -1 for
   * winners and -1, 0.5, 3 for losers.
   */
  protected readonly sortModes: readonly SortOption<SecuritySummary>[] = [
    {
      id: 'name',
      text: 'index-details.sort-modes.name',
      direction: 'ASCENDING',
      propertyName: 'name',
      isCaseSensitive: false,
    },
    {
      id: 'winners',
      text: 'index-details.sort-modes.winners',
      direction: 'DESCENDING',
      propertyName: 'deltaQuotePercent',
    },
    {
      id: 'losers',
      text: 'index-details.sort-modes.losers',
      direction: 'ASCENDING',
      propertyName: 'deltaQuotePercent',
    },
  ];
  protected readonly selectedSortMode = signal(this.sortModes[0]!);
  /**
   * Finds the mode by identity, so the signal must hold an object from sortModes itself. An equal
   * copy would give -1.
   */
  protected readonly selectedSortModeIndex = computed(() => this.sortModes.indexOf(this.selectedSortMode()));

  constructor() {
    loadInView(() => this.reloadData());
  }

  /**
   * An arrow function keeps `this` when it is passed as a callback. It also drops any argument of
   * the caller, which reloadData would otherwise take for a refresher.
   */
  protected readonly reload = () => this.reloadData();

  protected reloadData(refresher?: RefreshEvent): void {
    this.details.load(this.info.getIndexDetails(this.indexId), refresher);
  }

  protected updatePageHeaderDataValue({ rate }: QuotePoint): void {
    // Replaces just the price and keeps the title, the unit and the favorite flag. Before the
    // index is there, the header is null and stays null.
    this.pageHeaderData$.update((header) => header && { ...header, value: rate });
  }

  protected showRealTimeQuote(): void {
    this.actions.showRealTimeQuote(this.reload);
  }

  protected addToFavoriteList(): void {
    this.actions.addToFavorites(this.indexId, this.reload);
  }

  protected onSortingChange(index: number): void {
    // The index must be a position in sortModes, as selectedSortModeIndex returns it.
    this.selectedSortMode.set(this.sortModes[index]!);
  }

  protected onSecuritySelect({ id }: SecuritySummary): void {
    this.navigation.goToSecurityWithId(id, { tag: TrackTag.INDEX_DETAILS });
  }
}
