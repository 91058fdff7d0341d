/*
 * Shows suggestions and favourites from one stream of loaded data, and turns clicks in the
 * sections into navigation, a modal, tracking or new requests. The handlers don't change the
 * loaded data themselves: they save or fetch, and the result comes back through the inspiration
 * signal. Choosing another list of favourites takes the longest path: save the choice, fetch
 * again, then check that the chosen list has arrived.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, IfFeatureEnabledDirective, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitFailed, KitIcon, KitLoading } from '@tx-q7700/kit';
import { InvestmentPreferenceKey } from '../../contract';
import {
  EnvironmentService,
  FadeAnimationDirective,
  InvestmentModalsService,
  NavigationService,
  openInBrowser,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../../shell';
import { SettingsService } from '../../gateway';
import { CreateFavoriteListService, FavoritesSectionCardComponent } from '../../favorites';
import { InvestmentSectionHeaderComponent } from '../../kit';
import {
  type CountryCard,
  type FavoriteItem,
  type InspirationTheme,
  INVESTMENT_HOME_SERVICE,
  type ProductCard,
  type SecurityListCard,
} from '../../gateway';
import { HotlineCardComponent } from '../market/hotline-card.component';
import { CountrySlidesComponent } from './country-slides.components';
import { PopularSecuritiesSectionComponent } from './popular-securities-section.component';
import { ProductCardSlidesComponent } from './product-card-slides.components';
import { SecurityListsSectionComponent } from './security-lists-section.components';
import { ThemeSlidesComponent } from './theme-slides.components';

/** The tab with the customer's favourites and suggestions for investments. */
@Component({
  selector: 'cx3-inspiration',
  imports: [
    CountrySlidesComponent,
    FadeAnimationDirective,
    FavoritesSectionCardComponent,
    HotlineCardComponent,
    IfFeatureEnabledDirective,
    InvestmentSectionHeaderComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitLoading,
    PopularSecuritiesSectionComponent,
    ProductCardSlidesComponent,
    SecurityListsSectionComponent,
    ThemeSlidesComponent,
    TranslatePipe,
  ],
  templateUrl: './inspiration-tab.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InspirationTabComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly creation = inject(CreateFavoriteListService);
  private readonly home = inject(INVESTMENT_HOME_SERVICE);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly settings = inject(SettingsService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);
  protected readonly environment = inject(EnvironmentService);

  /**
   * Undefined until the stream has emitted, which is why selectList reads it with optional
   * chaining.
   */
  protected readonly inspiration = toSignal(this.home.loadedInspiration$);
  /**
   * Starts as true, so the tab counts as loading until the stream says otherwise.
   */
  protected readonly isLoading = toSignal(this.home.isLoadingInspiration$, { initialValue: true });
  /**
   * Increased to create the card of favourites again. Otherwise it would wait forever for a list that can't be loaded.
   */
  protected readonly cardVersion = signal(0);

  protected retry(): void {
    this.home.fetchInspiration({ showSpinner: true });
  }

  protected selectList(listId: string): void {
    // Shared by both ways to fail: the choice can't be saved, or it is saved but the reload
    // doesn't bring the chosen list.
    const keepShownList = () => {
      this.cardVersion.update((version) => version + 1);
      this.toasts.showToast();
    };
    // Also runs after a failed fetch, so success is judged by the data. If 'a' is shown and 'b'
    // was chosen, an id that is still 'a' means that the reload failed. With nothing loaded the id
    // is undefined, which counts as a failure, too.
    const complete = () => {
      if (this.inspiration()?.selectedFavoriteList?.id !== listId) keepShownList();
    };
    // The fetch isn't told which list to load, so it can only bring the new one after the choice
    // has been stored. That is why it starts in next and not alongside the save. It runs without
    // the spinner, unlike retry.
    this.settings.saveSettingsV2({ [InvestmentPreferenceKey.favoritesDefaultSelectedList]: listId }).subscribe({
      next: () => this.home.fetchInspiration({ showSpinner: false, event: { complete } }),
      error: keepShownList,
    });
  }

  protected onFavoriteClicked({ id, name, marketIndex }: FavoriteItem): void {
    const options = { tag: TrackTag.INSPIRATION_FAVORITE, data: { name } };
    // Indexes and securities share the list of favourites but have different pages, so the flag
    // decides which page gets the id.
    if (marketIndex) this.navigation.goToIndex(id, options);
    else this.navigation.goToSecurityWithId(id, options);
  }

  protected onSearchFavoriteClicked(): void {
    this.navigation.goToSearch({ tag: TrackTag.INSPIRATION });
  }

  protected createNewList(): void {
    // The new list isn't added to the shown data here; it reaches the tab through the fetch in
    // this callback.
    this.creation.createNewList(TrackTag.INSPIRATION, () => this.home.fetchInspiration({ showSpinner: false }));
  }

  protected themeClicked({ id, title }: InspirationTheme): void {
    this.navigation.goToTheme(id, { data: { name: title } });
  }

  protected goToCountryList({ id, name }: CountryCard): void {
    this.navigation.goToCountryList(id, { data: { name } });
  }

  protected popularSecurityClicked(securityId: string): void {
    this.navigation.goToSecurityWithId(securityId, { tag: TrackTag.INSPIRATION_POPULAR_SECURITY });
  }

  protected showAboutPopularSecuritiesDrawer(): void {
    // These are translation keys and not finished texts.
    const componentProps = {
      title: 'home.inspiration.popular-securities.about-drawer.title',
      subtitle: 'home.inspiration.popular-securities.about-drawer.subtitle',
      text: 'home.inspiration.popular-securities.about-drawer.text',
      disclaimer: 'home.inspiration.popular-securities.about-drawer.disclaimer',
    };
    this.modals.showModal('ABOUT_MODAL', { modalConfig: { componentProps } });
  }

  protected securityListClicked({ id, title }: SecurityListCard): void {
    this.navigation.goToSecurityList(id, { tag: TrackTag.INSPIRATION, data: { name: title } });
  }

  protected productCardClicked({ title, link, linkType }: ProductCard): void {
    // Tracked before the link type is checked, so the click is reported even if the page can't be
    // opened. The title serves as the product id.
    this.tracking.track(TrackUserAction.CX3_GOTO_PRODUCT, {
      tag: TrackTag.INSPIRATION_PRODUCTS,
      data: { productId: title },
    });
    // Both ways of opening a product are asynchronous. If the browser can't be opened or the
    // navigation API can't be obtained, the rejection is dropped: the customer stays on the tab,
    // and no unhandled rejection is left behind.
    if (linkType === 'external') openInBrowser(link, this.apis).catch(() => undefined);
    if (linkType === 'internalCVX')
      this.apis.getApi(NAVIGATE_API).then(
        (api) => api.navigateToId(link),
        () => undefined,
      );
  }
}
