import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SecurityListItemComponent } from '../kit';
import type { FavoriteItem } from '../shared';

/** A favourite with today's price and how it has changed; the list listens to its `click`. */
@Component({
  selector: 'cx3-favorites-list-item',
  imports: [SecurityListItemComponent],
  template: `<cx3-security-list-item [security]="item()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesListItemComponent {
  readonly item = input.required<FavoriteItem>();
}
