import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { MenuSection } from '../../core/contract';
import { MenuAccordionItemComponent } from './menu-accordion-item.component';
import { MenuLinkItemComponent } from './menu-link-item.component';

/** Lists the sections of the menu. A section without rows is left out. */
@Component({
  selector: 'tmq-menu-list',
  imports: [AsyncPipe, KitCard, MenuAccordionItemComponent, MenuLinkItemComponent],
  template: `
    @for (section of sections$() | async; track $index) {
      @if (section.menuItems.length) {
        <kit-card>
          @for (item of section.menuItems; track item.id) {
            @if (item.children) {
              <tmq-menu-accordion-item [item]="item" />
            } @else {
              <tmq-menu-link-item [item]="item" />
            }
          }
        </kit-card>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuListComponent {
  readonly sections$ = input.required<Observable<readonly MenuSection[]>>();
}
