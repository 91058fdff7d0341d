/*
 * Shows either the start content or the results of a query, depending on whether the query is long
 * enough. An effect passes each change of query or type to `search`, which takes the results from
 * a cache or starts a new paged request. The cache belongs to one query and is emptied when the
 * query changes. `shown` picks the source that is visible now, and the loading and error states
 * are derived from it.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
  runInInjectionContext,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitLoadMore, KitPlaceholder, KitSectionHeader, loadInView } from '@tx-q7700/kit';
import { map } from 'rxjs';
import {
  FadeAnimationDirective,
  InvestmentModalsService,
  Loaded,
  LoadedPages,
  NavigationService,
  TrackTag,
} from '../shell';
import { FailedLoadingComponent } from '../kit';
import { InfoService, type SearchResultItem, type SecurityIdSearch } from '../gateway';
import { SearchResultsItemComponent } from './search-results-item.component';
import { isSearchQueryValid } from './security-search-input.component';

/** The search results. Before the customer searches, shows the latest and the most frequent searches. */
@Component({
  selector: 'cx3-security-search',
  imports: [
    FailedLoadingComponent,
    FadeAnimationDirective,
    KitCard,
    KitEmptyState,
    KitLoadMore,
    KitPlaceholder,
    KitSectionHeader,
    NgTemplateOutlet,
    SearchResultsItemComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './security-search.component.html',
  styleUrl: './sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritySearchComponent {
  private readonly info = inject(InfoService);
  private readonly injector = inject(Injector);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);

  readonly searchQuery = input('');
  readonly paperType = input<string | null>(null);
  /** The ids of the securities that are already selected. */
  readonly selectedResults = input<readonly string[]>([]);

  /**
   * Also supplies `paperTypes`, so there are no types to filter by until this request has
   * succeeded.
   */
  protected readonly start = new Loaded<SecurityIdSearch>();
  /** The types that the results can be filtered by. */
  readonly paperTypes = computed(() => this.start.value()?.paperTypes ?? []);
  protected readonly results = signal<LoadedPages<SearchResultItem> | undefined>(undefined);
  /** Caches the results of the present query by type, so that the customer can switch between the types. */
  private readonly resultsByPaperType = new Map<string | null, LoadedPages<SearchResultItem>>();
  /**
   * The trimmed query that the entries of `resultsByPaperType` belong to.
   */
  private query = '';

  protected readonly tags = TrackTag;
  protected readonly isSearchQueryValid = computed(() => isSearchQueryValid(this.searchQuery()));
  /**
   * `results` keeps its last value when the query becomes too short, so the check of the length
   * must come first. Otherwise old results would hide the start content.
   */
  private readonly shown = computed(() => (this.isSearchQueryValid() ? this.results() : this.start));
  /**
   * A valid query can be read before the effect has set `results`. This gap counts as loading, not
   * as an empty result.
   */
  protected readonly isLoading = computed(() => this.shown()?.isLoading() ?? true);
  protected readonly hasError = computed(() => this.shown()?.hasFailed() ?? false);

  constructor() {
    loadInView(() => this.loadStart());
    // Only the two inputs read here may trigger a search. Without `untracked`, signals read inside
    // `search` would become triggers too.
    effect(() => {
      const [query, paperType] = [this.searchQuery().trim(), this.paperType()];
      untracked(() => this.search(query, paperType));
    });
  }

  /**
   * Repeats only the request whose content is visible, by the same check as `shown`.
   */
  protected retry(): void {
    if (this.isSearchQueryValid()) this.results()?.reload();
    else this.loadStart();
  }

  protected onSelectSearchResult({ id, name }: SearchResultItem, tag: TrackTag): void {
    this.navigation.goToSecurityWithId(id, { tag, data: { name } });
  }

  /**
   * Both texts are translation keys here.
   */
  protected showAboutMostSearched(): void {
    this.modals.showModal('ABOUT_MODAL', {
      modalConfig: {
        componentProps: {
          title: 'paper-search.most-searched.about.title',
          text: 'paper-search.most-searched.about.text',
        },
      },
    });
  }

  private loadStart(): void {
    this.start.load(this.info.getSearchStart());
  }

  private search(query: string, paperType: string | null): void {
    // Runs before the check of the length, so that a query that is now too short also empties the
    // cache. A change from "ab" to "ab " does nothing, because both are "ab" once trimmed.
    if (query !== this.query) {
      for (const results of this.resultsByPaperType.values()) results.clear();
      this.resultsByPaperType.clear();
      this.query = query;
    }
    if (!isSearchQueryValid(query)) return;
    const known = this.resultsByPaperType.get(paperType);
    // Going back to a type that was already searched for this query shows the same object again,
    // with the pages it has, and sends no new first request.
    this.results.set(known ?? this.startSearch(query, paperType));
  }

  private startSearch(query: string, paperType: string | null): LoadedPages<SearchResultItem> {
    // Effects run outside an injection context, so the component's injector provides one for
    // whatever `LoadedPages` injects.
    const found = runInInjectionContext(this.injector, () => new LoadedPages<SearchResultItem>(({ id }) => id));
    // Stored before the request has finished, so a quick switch to another type and back finds
    // this object instead of searching twice.
    this.resultsByPaperType.set(paperType, found);
    found.start(query, (page) =>
      this.info
        .searchSecurities(query, paperType, page)
        .pipe(map(({ results, hasNextPage }) => ({ items: results, hasMore: hasNextPage }))),
    );
    return found;
  }
}
