import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { KitIcon, KitItem } from '@tx-q7700/kit';
import type { MenuItem } from '../../core/contract';
import { MenuSubListComponent } from './menu-sub-list.component';

@Component({
  selector: 'tmq-menu-accordion-item',
  imports: [KitIcon, KitItem, MenuSubListComponent],
  template: `
    <kit-item selectable [disclosure]="disclosureIcon()" [attr.aria-expanded]="isOpen()" (click)="toggleState()">
      <kit-icon slot="start" [name]="item()?.icon" />
      <span [class.kit-bold]="isOpen()">{{ item()?.title }}</span>
    </kit-item>
    @if (item()?.children; as children) {
      <tmq-menu-sub-list [items]="children" [isOpen]="isOpen()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuAccordionItemComponent {
  readonly item = input<MenuItem>();
  protected readonly isOpen = signal(false);
  protected readonly disclosureIcon = computed(() => (this.isOpen() ? 'arrow-up' : 'arrow-more'));

  protected toggleState(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }
}
