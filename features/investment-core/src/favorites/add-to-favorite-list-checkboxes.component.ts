/*
 * Draws one check box per list and reports each click to the parent. It keeps no state of its own:
 * the parent has to pass in updated lists, from which the check marks, the counts and the disabled
 * boxes are derived again.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitOption } from '@tx-q7700/kit';
import type { FavoriteListChoice } from '../gateway';

/**
 * `selected` is the new state of the check box, while `list` still holds the state before the
 * click.
 */
export interface CheckMarkChange {
  list: FavoriteListChoice;
  selected: boolean;
}

/** The customer's lists with check boxes. If a list is full, the security can only be removed from it. */
@Component({
  selector: 'cx3-add-to-favorite-list-checkboxes-modal',
  imports: [KitCard, KitOption, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-card>
      @for (list of favoriteLists(); track list.idOfFavoriteList) {
        <kit-option
          [checked]="list.selected"
          [disabled]="isDisabled(list)"
          (checkedChange)="setCheckMark(list, $event)"
        >
          <h3>{{ list.nameOfFavoriteList }}</h3>
          @if (list.favoritesCount) {
            <p>{{ 'favorites.add-to-list-modal.number-of-favorites' | translate: list }}</p>
          }
        </kit-option>
      }
    </kit-card>
    @if (hasDisabledLists()) {
      <p class="kit-muted kit-text-sm">
        {{
          'favorites.add-to-list-modal.disabled-fields-text' | translate: { maxFavoritesOnList: maxFavoritesOnList() }
        }}
      </p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddToFavoriteListCheckboxesComponent {
  readonly favoriteLists = input<readonly FavoriteListChoice[]>([]);
  /**
   * The limit applies to each list separately, not to all lists together.
   */
  readonly maxFavoritesOnList = input.required<number>();
  readonly checkMarkChange = output<CheckMarkChange>();

  /**
   * Decides whether the text about the limit is shown below the lists.
   */
  protected readonly hasDisabledLists = computed(() => this.favoriteLists().some((list) => this.isDisabled(list)));

  /**
   * A selected list stays enabled even at the limit, so that the security can be removed. With a
   * limit of 20, an unselected list with 20 favourites is disabled and one with 19 is not.
   */
  protected isDisabled({ selected, favoritesCount }: FavoriteListChoice): boolean {
    return !selected && favoritesCount >= this.maxFavoritesOnList();
  }

  protected setCheckMark(list: FavoriteListChoice, selected: boolean): void {
    this.checkMarkChange.emit({ list, selected });
  }
}
