import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState, KitFailed, KitLoading, KitTitle, ModalRef } from '@tx-q7700/kit';
import { finalize, firstValueFrom } from 'rxjs';
import { ToastHelperService } from '../core';
import { type FavoriteListChoices, InfoService } from '../shared';
import {
  AddToFavoriteListCheckboxesComponent,
  type CheckMarkChange,
} from './add-to-favorite-list-checkboxes.component';

/** How long the drawer stays open for the last tick to be saved, in milliseconds. */
const LAST_SAVE = 3000;

/** On which of the customer's lists a security or an index stands; each tick is saved at once. */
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
  private readonly info = inject(InfoService);
  private readonly toasts = inject(ToastHelperService);

  readonly securityId = input.required<string>();

  protected readonly choices = signal<FavoriteListChoices | null>(null);
  protected readonly isLoading = signal(true);
  /** One after the other: the last tick is the one that stays. */
  private saved: Promise<void> = Promise.resolve();

  constructor() {
    // Who opened the drawer asks the bank again once it has closed.
    inject(ModalRef).canDismiss = () =>
      Promise.race([this.saved, new Promise((resolve) => setTimeout(resolve, LAST_SAVE))]).then(() => true);
  }

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.isLoading.set(!this.choices());
    this.info
      .getFavoriteListsOfSecurity(this.securityId())
      .pipe(finalize(() => this.isLoading.set(false)))
      .subscribe({ next: (choices) => this.choices.set(choices), error: () => this.choices.set(null) });
  }

  protected setCheckMark({ list, selected }: CheckMarkChange): void {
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
    const listIds = this.choices()!
      .favoriteLists.filter((each) => each.selected)
      .map(({ idOfFavoriteList }) => idOfFavoriteList);
    this.saved = this.saved
      .then(() => firstValueFrom(this.info.saveFavoriteListsOfSecurity(this.securityId(), listIds)))
      .then(
        () => undefined,
        (error: unknown) => {
          this.toasts.showFailure(error, 'favorites.unknown');
          this.load();
        },
      );
  }
}
