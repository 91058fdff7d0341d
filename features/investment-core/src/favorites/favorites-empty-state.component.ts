/*
 * Explains that there are no favourites yet and offers a button to search for some. The component
 * doesn't navigate itself: the click goes to the parent, which decides where the search opens.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitIcon } from '@tx-q7700/kit';

/** Shown if a list has no favourites. */
@Component({
  selector: 'cx3-favorites-empty-state',
  imports: [KitButton, KitEmptyState, KitIcon, TranslatePipe],
  template: `
    <kit-empty-state
      customIconName="star-empty"
      [title]="'favorites.empty-state.title' | translate"
      [subtitle]="'favorites.empty-state.subtitle' | translate"
    >
      <button kitButton type="button" attentionLevel="3" data-testid="search" (click)="searchFavoriteClicked.emit()">
        <kit-icon name="search" />{{ 'favorites.section-card.search-button' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesEmptyStateComponent {
  /**
   * Carries no value. The parent has to handle it, or the button does nothing.
   */
  readonly searchFavoriteClicked = output();
}
