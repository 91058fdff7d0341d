import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SecurityListSecurityItemComponent } from '../discovery/security-list-security-item.component';
import type { FavoriteItem } from '../gateway';

/** A favourite with its price and today's change. The parent handles its `click` event. */
@Component({
  selector: 'cx3-favorites-list-item',
  imports: [SecurityListSecurityItemComponent],
  template: `<cx3-security-list-security-item [securityListDetailsSecurity]="item()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesListItemComponent {
  readonly item = input.required<FavoriteItem>();
}
