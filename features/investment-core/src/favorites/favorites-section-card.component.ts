/*
 * Presents the selected list with its sorting and a dropdown of all lists, and passes the
 * customer's actions on as outputs. The card changes neither the lists nor the selection itself:
 * the parent loads and saves, then passes in new inputs. Just the sort mode, the waiting state
 * after a selection and the guard against double clicks live here. The waiting state ends when a
 * list with another id arrives.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { IonItemOption, IonItemOptions, IonItemSliding, IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitEmptyState, KitFormField, KitIcon, KitPlaceholder } from '@tx-q7700/kit';
import { NavigationService, TrackService, TrackTag, TrackUserAction } from '../shell';
import { SecurityTableComponent, SortingPipe, VisibleDirective } from '../kit';
import type { FavoriteItem, FavoriteList, FavoriteListOption, SortOption } from '../gateway';
import { FavoritesEmptyStateComponent } from './favorites-empty-state.component';
import { FavoritesListItemComponent } from './favorites-list-item.component';

/** If the list has fewer favourites, a text explains how to add more. */
const FAVORITES_LIMIT = 5;
/** The minimum time between two deletions, in milliseconds. */
const DOUBLE_CLICK_GUARD = 1000;

/**
 * The last two modes sort by the same property in opposite directions: of +3 and -2, price-up puts
 * +3 first and price-down puts -2 first. The ids are what `selectSortMode` looks up.
 */
const sortModes: readonly SortOption<FavoriteItem>[] = [
  { id: 'custom', text: 'favorites.sorting.sort-order', direction: 'ASCENDING', propertyName: 'sortOrder' },
  { id: 'winner', text: 'favorites.sorting.price-up', direction: 'DESCENDING', propertyName: 'deltaQuotePercent' },
  { id: 'loser', text: 'favorites.sorting.price-down', direction: 'ASCENDING', propertyName: 'deltaQuotePercent' },
];

/**
 * Names the list as well as the security, because the same security can be on several lists.
 */
export interface RemoveFavoriteEvent {
  securityId: string;
  listId: string;
}

/** Shows one of the customer's favourite lists, and lets him select another one. The page must handle the outputs. */
@Component({
  selector: 'cx3-favorites-section',
  imports: [
    FavoritesEmptyStateComponent,
    FavoritesListItemComponent,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonSelect,
    IonSelectOption,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFormField,
    KitIcon,
    KitPlaceholder,
    NgTemplateOutlet,
    SecurityTableComponent,
    SortingPipe,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './favorites-section-card.component.html',
  styleUrl: './favorites-section-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesSectionCardComponent {
  private readonly navigation = inject(NavigationService);
  private readonly tracking = inject(TrackService);

  readonly favoriteLists = input<readonly FavoriteListOption[]>([]);
  readonly selectedFavoriteList = input<FavoriteList | null>();
  /** True on the inspiration tab, where the card has a button to the page of favourites. */
  readonly isInspirationSection = input(false, { transform: booleanAttribute });
  /**
   * `booleanAttribute` lets a template write the bare attribute name for true, while the text
   * "false" still counts as false.
   */
  readonly enableSwipe = input(false, { transform: booleanAttribute });
  readonly showFooter = input(true, { transform: booleanAttribute });

  readonly selectedList = output<string>();
  readonly favoriteClicked = output<FavoriteItem>();
  readonly searchFavoriteClicked = output();
  readonly removeFavorite = output<RemoveFavoriteEvent>();

  protected readonly FAVORITES_LIMIT = FAVORITES_LIMIT;
  protected readonly sortModes = sortModes;
  /**
   * Starts with the customer's own order. The choice isn't saved, so a newly created card starts
   * with it again.
   */
  protected readonly selectedSortMode = signal(sortModes[0]!);
  /**
   * Undefined while there is no selected list, in contrast to an empty array for a list without
   * favourites.
   */
  protected readonly items = computed(() => this.selectedFavoriteList()?.favorites);
  /**
   * Keeps the order of `favoriteLists`, so `selectedListIndex` is valid for both arrays.
   */
  protected readonly dropdownItems = computed(() =>
    this.favoriteLists().map(({ idOfFavoriteList, nameOfFavoriteList }) => ({
      text: nameOfFavoriteList,
      value: idOfFavoriteList,
    })),
  );
  /**
   * Is -1 if no list is marked as selected, for example while there are no lists.
   */
  protected readonly selectedListIndex = computed(() => this.favoriteLists().findIndex(({ selected }) => selected));
  /**
   * Reduces the list to its id, so that loading the same list again doesn't count as a change and
   * leaves `itemSelected` as it is.
   */
  private readonly listId = computed(() => this.selectedFavoriteList()?.id);
  /** True while another list that the customer has selected is being loaded. */
  protected readonly itemSelected = linkedSignal({ source: this.listId, computation: () => false });
  /**
   * Is set while deletions are blocked, and undefined otherwise.
   */
  private doubleClickGuard?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.doubleClickGuard));
  }

  protected selectList(listId: string): void {
    // Ignores the list that is already selected. Its id would not change, so `itemSelected` would
    // never go back to false. With index -1 the lookup gives undefined, and any id is accepted.
    if (listId === this.dropdownItems()[this.selectedListIndex()]?.value) return;
    const tag = this.isInspirationSection() ? TrackTag.INSPIRATION : TrackTag.FAVORITE_DETAILS;
    this.tracking.track(TrackUserAction.CX3_SELECT_FAVORITE_LIST, { tag });
    // If A is shown and B is chosen, this stays true until the id of the input changes from A to
    // B. If the load fails, the id stays the same, and the parent has to create the card again.
    this.itemSelected.set(true);
    this.selectedList.emit(listId);
  }

  protected selectSortMode(id: string): void {
    // The id has to be one of those in `sortModes`, because there is no fallback for an unknown
    // one.
    this.selectedSortMode.set(sortModes.find((mode) => mode.id === id)!);
  }

  protected seeAll({ id }: FavoriteList): void {
    // The tag is fixed, because the button to the page of favourites belongs to the inspiration
    // tab.
    this.navigation.goToFavorites(id, { tag: TrackTag.INSPIRATION });
  }

  protected remove({ id }: FavoriteItem): void {
    // The guard covers the whole card, not a single favourite, and ignored clicks don't extend it.
    // With clicks at 0, 400 and 1100 ms, the first and the third remove something.
    if (this.doubleClickGuard !== undefined) return;
    this.doubleClickGuard = setTimeout(() => (this.doubleClickGuard = undefined), DOUBLE_CLICK_GUARD);
    // Needs a selected list, which exists whenever one of its favourites can be clicked. The
    // favourite stays visible until the parent passes in the list without it.
    this.removeFavorite.emit({ securityId: id, listId: this.selectedFavoriteList()!.id });
  }
}
