/*
 * Loads the customer's lists with one selected list and hands them to the card, whose events come
 * back to the methods here. `listId` says which list to request and `data` holds what is shown, so
 * the two differ while another list is loading. Changes go through `FavoriteChanges`, and the page
 * then loads again instead of patching `data`. A failed load keeps the list on screen, if there is
 * one.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitButton,
  KitFailed,
  KitIcon,
  KitLoading,
  KitPage,
  loadInView,
  Overlays,
  type RefreshEvent,
} from '@tx-q7700/kit';
import { finalize, type Subscription } from 'rxjs';
import { InvestmentPreferenceKey } from '../contract';
import {
  FadeAnimationDirective,
  InvestmentModalsService,
  NavigationService,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../shell';
import { SettingsService } from '../gateway';
import { ThrottleClicksDirective } from '../kit';
import { type FavoriteItem, type FavoriteList, type FavoritesData, InfoService } from '../gateway';
import { CreateFavoriteListService } from './create-favorite-list.service';
import { FavoriteChanges } from './favorite-changes.service';
import { FavoritesEmptyStateComponent } from './favorites-empty-state.component';
import { FavoritesSectionCardComponent, type RemoveFavoriteEvent } from './favorites-section-card.component';

/**
 * Marks tracking events and navigation that start on this page.
 */
const tag = TrackTag.FAVORITE_DETAILS;

/** The page with the customer's favourite lists. He can create, change and delete them. */
@Component({
  selector: 'cx3-favorites-page',
  imports: [
    FadeAnimationDirective,
    FavoritesEmptyStateComponent,
    FavoritesSectionCardComponent,
    KitButton,
    KitFailed,
    KitIcon,
    KitLoading,
    KitPage,
    ThrottleClicksDirective,
    TranslatePipe,
  ],
  templateUrl: './favorites-page.component.html',
  styles: `
    .actions {
      display: flex;
      gap: 8px;
    }
    @media (max-width: 767px) {
      .actions button {
        min-width: var(--kit-touch);
        padding-inline: 10px;
      }
      .label {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesPageComponent {
  private readonly changes = inject(FavoriteChanges);
  private readonly creation = inject(CreateFavoriteListService);
  private readonly info = inject(InfoService);
  private readonly lifetime = inject(DestroyRef);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly overlays = inject(Overlays);
  private readonly settings = inject(SettingsService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);
  private readonly translate = inject(TranslateService);

  /** Undefined for the list that the customer selected last. */
  private listId = inject(ActivatedRoute).snapshot.paramMap.get('listId') ?? undefined;
  /**
   * Null until the first answer arrives, and again after the shown list has been deleted.
   */
  protected readonly data = signal<FavoritesData | null>(null);
  protected readonly isLoading = signal(true);
  /** Increased to create the card again. Otherwise it would wait forever for a list that can't be loaded. */
  protected readonly cardVersion = signal(0);
  private request?: Subscription;

  constructor() {
    // Reads `data` at each call, so the spinner is shown as long as there is nothing to display,
    // and later loads run without it.
    loadInView(() => this.fetchFavorites(!this.data()));
  }

  /**
   * `refresher` belongs to a refresh that the customer started; it is completed whether the load
   * succeeds, fails or is cancelled.
   */
  protected fetchFavorites(showSpinner = true, refresher?: RefreshEvent): void {
    // Has to come before `isLoading` is set: unsubscribing runs the `finalize` of the old request,
    // which would otherwise switch off the spinner of the new one.
    this.request?.unsubscribe(); // only the latest request counts
    this.isLoading.set(showSpinner);
    this.request = this.info
      .getFavorites(this.listId)
      .pipe(
        takeUntilDestroyed(this.lifetime),
        finalize(() => {
          this.isLoading.set(false);
          refresher?.complete();
        }),
      )
      .subscribe({ next: (data) => this.data.set(data), error: () => this.keepShownList() });
  }

  protected createNewList(): void {
    // Used if the new list can't be opened, so that it appears among the shown lists if it exists
    // after all.
    this.creation.createNewList(tag, () => this.fetchFavorites(false));
  }

  protected edit(list: FavoriteList): void {
    this.modals.showModal('FAVORITES_EDITOR', {
      modalConfig: { componentProps: { list } },
      // Loads even without a result, because the bank may have saved the list although its answer was lost.
      onCloseCallback: () => this.fetchFavorites(false),
    });
  }

  /**
   * Asks first, and sends nothing if the customer cancels. After an outcome other than done, the
   * lists are loaded again to show whether the list still exists.
   */
  protected async deleteList({ id, name }: FavoriteList): Promise<void> {
    const text = (key: string) => this.translate.instant(key, { name }) as string;
    const isConfirmed = await this.overlays.showAlert({
      title: text('favorites.delete-list.title'),
      message: text('favorites.delete-list.message'),
      okBtn: { text: text('favorites.delete-list.confirm'), isDestructive: true },
      cancelBtn: text('favorites.delete-list.cancel'),
    });
    if (!isConfirmed) return;
    const { outcome } = await this.changes.save(this.info.deleteList(id), { delete: id });
    if (outcome !== 'done') return this.fetchFavorites(false);
    this.tracking.track(TrackUserAction.CX3_DELETE_FAVORITE_LIST, { tag });
    // The deleted id must not be requested again, so the next load leaves the choice of the list
    // open.
    this.listId = undefined;
    // Without this, a failed load would keep the deleted list on screen and make its id the
    // current one again.
    this.data.set(null);
    this.fetchFavorites();
  }

  protected selectList(listId: string): void {
    // Must be set before the load, which reads it. Later loads, for example after a removal, then
    // stay on this list.
    this.listId = listId;
    this.fetchFavorites(false);
    // Saves the selected list for other pages. This page doesn't depend on it, so errors are ignored.
    this.settings
      .saveSettingsV2({ [InvestmentPreferenceKey.favoritesDefaultSelectedList]: listId })
      .subscribe({ error: () => undefined });
  }

  /**
   * Indices and other securities have different pages, but both are opened with the same `id`.
   */
  protected onFavoriteClicked({ id, name, marketIndex }: FavoriteItem): void {
    const options = { tag, data: { name } };
    if (marketIndex) this.navigation.goToIndex(id, options);
    else this.navigation.goToSecurityWithId(id, options);
  }

  protected onSearchFavoriteClicked(): void {
    this.navigation.goToSearch({ tag });
  }

  protected showPaperSearch(): void {
    this.navigation.goToSearch({ tag });
  }

  protected async removeFavorite({ listId, securityId }: RemoveFavoriteEvent): Promise<void> {
    await this.changes.save(this.info.removeFavorite(listId, securityId), { listId, remove: securityId });
    // Loads after any outcome, but not before the save has ended, because an earlier answer could
    // still contain the favourite.
    this.fetchFavorites(false);
  }

  /**
   * Handles a failed load. Without data there is nothing to keep, and the method ends without a
   * toast.
   */
  private keepShownList(): void {
    const data = this.data();
    if (!data) return;
    // Goes back to the list on screen. If A is shown and loading B fails, `listId` changes from B
    // to A, so the next load asks for A.
    this.listId = data.selectedFavoriteList?.id;
    this.cardVersion.update((version) => version + 1);
    this.toasts.showToast();
  }
}
