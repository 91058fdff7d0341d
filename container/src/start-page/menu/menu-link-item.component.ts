import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitIcon, KitItem } from '@tx-q7700/kit';
import type { MenuItem } from '../../core/contract';
import { MenuNavigationService } from './menu-navigation.service';

@Component({
  selector: 'tmq-menu-link-item',
  imports: [KitIcon, KitItem],
  template: `
    <kit-item selectable disclosure="arrow-more" (click)="navigateTo()">
      @if (item()?.isCustom) {
        <kit-icon slot="start" [customName]="item()?.icon" />
      } @else {
        <kit-icon slot="start" [name]="item()?.icon" />
      }
      {{ item()?.title }}
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuLinkItemComponent {
  private readonly navigation = inject(MenuNavigationService);
  readonly item = input<MenuItem>();

  protected navigateTo(): void {
    this.navigation.open(this.item());
  }
}
