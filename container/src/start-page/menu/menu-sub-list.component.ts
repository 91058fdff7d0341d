import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitExpandable, KitItem } from '@tx-q7700/kit';
import type { MenuItem } from '../../core/contract';
import { MenuNavigationService } from './menu-navigation.service';

@Component({
  selector: 'tmq-menu-sub-list',
  imports: [KitExpandable, KitItem],
  template: `
    <kit-expandable [expanded]="isOpen()">
      @for (item of items(); track item.id) {
        <kit-item selectable disclosure="arrow-more" (click)="navigation.open(item)">
          <span slot="start" class="indentation"></span>
          {{ item.title }}
        </kit-item>
      }
    </kit-expandable>
  `,
  styles: `
    .indentation {
      width: 1.5rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuSubListComponent {
  protected readonly navigation = inject(MenuNavigationService);
  readonly items = input<readonly MenuItem[]>([]);
  readonly isOpen = input(false, { transform: booleanAttribute });
}
