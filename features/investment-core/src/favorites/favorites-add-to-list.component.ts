/*
 * Loads the lists that can hold the security, shows them with check boxes and saves every change
 * in the background. `choices` is the shared state: a click changes it first, and the save then
 * sends all lists selected in it. If a save fails, the lists are loaded again to replace the state
 * shown too early. Loading and saving can overlap, so a click cancels a running load, and a
 * counter tells whether other saves are still under way.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState, KitFailed, KitLoading, KitTitle } from '@tx-q7700/kit';
import { finalize, type Subscription } from 'rxjs';
import { type FavoriteListChoices, InfoService } from '../gateway';
import { FavoriteChanges } from './favorite-changes.service';
import {
  AddToFavoriteListCheckboxesComponent,
  type CheckMarkChange,
} from './add-to-favorite-list-checkboxes.component';

/** Lets the customer choose the favourite lists of a security or an index. Each change is saved at once. */
@Component({
  selector: 'cx3-favorites-add-to-list',
  imports: [AddToFavoriteListCheckboxesComponent, KitEmptyState, KitFailed, KitLoading, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'favorites.add-to-list-modal.title' | translate }}</kit-title>
    <cx3-spinner-wrapper shape="rows" [loading]="isLoading()">
      @if (choices(); as choices) {
        @if (choices.favoriteLists.length > 0) {
          <div class="kit-stack">
            <p>
              @if (choices.favoriteLists.length === 1) {
                {{ 'favorites.add-to-list-modal.lead-one-list' | translate }}
              } @else {
                {{ 'favorites.add-to-list-modal.lead-several-lists' | translate }}
              }
            </p>
            <cx3-add-to-favorite-list-checkboxes-modal
              [favoriteLists]="choices.favoriteLists"
              [maxFavoritesOnList]="choices.maxFavoritesOnList"
              (checkMarkChange)="setCheckMark($event)"
            />
          </div>
        } @else {
          <kit-empty-state
            customIconName="star-empty"
            [title]="'favorites.no-list-empty-state.title' | translate"
            [subtitle]="'favorites.no-list-empty-state.subtitle' | translate"
          />
        }
      } @else {
        <kit-failed [title]="'favorites.error.title' | translate" (retry)="load()" />
      }
    </cx3-spinner-wrapper>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesAddToListComponent implements OnInit {
  private readonly changes = inject(FavoriteChanges);
  private readonly info = inject(InfoService);

  readonly securityId = input.required<string>();

  /**
   * Null before the first answer and after a failed load. Once loading has ended, null leads to
   * the error state with its retry button.
   */
  protected readonly choices = signal<FavoriteListChoices | null>(null);
  protected readonly isLoading = signal(true);
  private request?: Subscription;
  /**
   * Counts the calls of `setCheckMark` that still wait for their outcome.
   */
  private savesUnderWay = 0;

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    // Lists that are already shown stay visible while they are loaded again. The spinner appears
    // for the first load and for a retry after an error.
    this.isLoading.set(!this.choices());
    this.request = this.info
      .getFavoriteListsOfSecurity(this.securityId())
      .pipe(finalize(() => this.isLoading.set(false)))
      .subscribe({ next: (choices) => this.choices.set(choices), error: () => this.choices.set(null) });
  }

  protected async setCheckMark({ list, selected }: CheckMarkChange): Promise<void> {
    // Shows the change before it is saved. The count has to change too, because it decides whether
    // a box is disabled: with a limit of 20, unchecking a full list gives 19, and the list can be
    // selected again.
    this.choices.update(
      (choices) =>
        choices && {
          ...choices,
          favoriteLists: choices.favoriteLists.map((each) =>
            each.idOfFavoriteList === list.idOfFavoriteList
              ? { ...each, selected, favoritesCount: each.favoritesCount + (selected ? 1 : -1) }
              : each,
          ),
        },
    );
    // Must come after the update, since it reads the new check marks. The ids are the complete
    // selection, not just the changed list, and the array is empty after the last box is
    // unchecked.
    const listIds = this.choices()!
      .favoriteLists.filter((each) => each.selected)
      .map(({ idOfFavoriteList }) => idOfFavoriteList);
    this.request?.unsubscribe(); // the answer would not include this change
    this.savesUnderWay++;
    const saved = this.info.saveFavoriteListsOfSecurity(this.securityId(), listIds);
    const change = { security: this.securityId(), listIds };
    const { outcome } = await this.changes.save(saved, change, { mayClose: true });
    // Example with two quick clicks: the counter is 2. If the first save fails, it drops to 1 and
    // nothing is loaded. If the second succeeds, its selection has included the first change as
    // well.
    this.savesUnderWay--;
    // Loads again only after the last save, because each save sends all selected lists.
    if (outcome !== 'done' && !this.savesUnderWay) this.load();
  }
}
