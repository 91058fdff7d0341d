/*
 * Edits a working copy of a list: renaming, removing and moving change just the local state until
 * `save` sends the name and the remaining ids in one request. The modal closes with true if that
 * request is done. Otherwise it stays open with the customer's edits, so that saving can be tried
 * again. Closing the modal without saving drops the edits.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitItem,
  KitReorder,
  KitReorderHandle,
  KitTitle,
  ModalRef,
  type ReorderEvent,
} from '@tx-q7700/kit';
import { sortBy, TrackService, TrackTag, TrackUserAction } from '../shell';
import { MISSING } from '../kit';
import { type FavoriteItem, type FavoriteList, InfoService } from '../gateway';
import { FavoriteChanges } from './favorite-changes.service';
import { favoriteListName, FavoriteListNameComponent } from './favorite-list-name.component';

/**
 * Lets the customer rename and sort a list and remove favourites. The modal's result is true after the changes have
 * been saved.
 */
@Component({
  selector: 'cx3-favorites-editor',
  imports: [
    FavoriteListNameComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitItem,
    KitReorder,
    KitReorderHandle,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'favorites.editor.title' | translate }}</kit-title>
    <cx3-favorite-list-name [control]="name" />
    @if (favorites().length > 0) {
      <kit-card>
        <kit-reorder [disabled]="favorites().length < 2" (reorder)="move($event)">
          @for (item of favorites(); track item.id) {
            <kit-item>
              <button
                slot="start"
                kitButton
                iconOnly
                type="button"
                class="danger"
                attentionLevel="4"
                data-testid="delete-favorite"
                [attr.aria-label]="'favorites.editor.delete' | translate: { name: item.name || missing }"
                (click)="delete(item)"
              >
                <kit-icon name="trash" />
              </button>
              <h3>{{ item.name || missing }}</h3>
              <kit-reorder-handle slot="end" />
            </kit-item>
          }
        </kit-reorder>
      </kit-card>
    }
    <kit-footer>
      <button
        kitButton
        type="button"
        data-testid="save-list"
        [class.is-busy]="isSaving()"
        [disabled]="name.invalid"
        (click)="save()"
      >
        {{ 'favorites.editor.save' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesEditorComponent implements OnInit {
  private readonly changes = inject(FavoriteChanges);
  private readonly info = inject(InfoService);
  private readonly modal = inject<ModalRef<boolean>>(ModalRef);
  private readonly tracking = inject(TrackService);

  readonly list = input.required<FavoriteList>();

  protected readonly missing = MISSING;
  /**
   * Starts empty, because the required input `list` can't be read yet while the fields are
   * initialised. `ngOnInit` fills in the name.
   */
  protected readonly name = favoriteListName();
  /**
   * The working copy, in the customer's own order. It can be written like a signal, but starts
   * again from the input if `list` changes, which would drop unsaved removals and moves.
   */
  protected readonly favorites = linkedSignal(() => sortBy(this.list().favorites, 'sortOrder', 'ASCENDING'));
  protected readonly isSaving = signal(false);
  /**
   * Used for tracking alone. It stays true even if the customer moves the favourite back, and a
   * removal doesn't set it.
   */
  private isReordered = false;

  ngOnInit(): void {
    this.name.setValue(this.list().name);
  }

  /**
   * Removes the favourite from the working copy, without a question to the customer. The bank
   * learns of it when `save` sends the ids without this one.
   */
  protected delete({ id }: FavoriteItem): void {
    this.favorites.update((favorites) => favorites.filter((favorite) => favorite.id !== id));
  }

  protected move({ from, to }: ReorderEvent): void {
    this.isReordered = true;
    this.favorites.update((favorites) => {
      // `to` counts positions in the list without the moved favourite. Moving A from 0 to 2 in A,
      // B, C first gives B, C and then B, C, A.
      const others = favorites.toSpliced(from, 1);
      return others.toSpliced(to, 0, favorites[from]!);
    });
  }

  protected async save(): Promise<void> {
    if (this.name.invalid) return;
    // The order of the ids carries the new sorting; the old `sortOrder` values aren't sent. A
    // removed favourite is simply absent.
    const changes = { name: this.name.value, favorites: this.favorites().map(({ id }) => id) };
    const { id } = this.list();
    this.isSaving.set(true);
    const saved = this.info.saveList(id, changes);
    // Uses its own text for an unknown outcome, unlike the other changes of favourites, which take
    // the default.
    const { outcome } = await this.changes.save(saved, { id, changes }, { unknownKey: 'favorites.unknown-in-editor' });
    this.isSaving.set(false);
    // `FavoriteChanges` has already dealt with the error message, so nothing more is shown here.
    if (outcome !== 'done') return;
    const tag = TrackTag.FAVORITE_DETAILS;
    this.tracking.track(TrackUserAction.CX3_EDIT_FAVORITE_LIST, { tag });
    // Sent in addition to the edit event, not instead of it.
    if (this.isReordered) this.tracking.track(TrackUserAction.CX3_REORDER_FAVORITE_LIST, { tag });
    await this.modal.close(true);
  }
}
