/*
 * Copies the rows it is given into the sidebar's shared state and draws them from there, so
 * presses can change them without touching the input. Presses go through the navigation service,
 * which writes the new rows to the same state. It also scrolls the selected row into view and
 * handles the keys.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  untracked,
} from '@angular/core';
import type { MenuItem } from '../contract';
import { allRows } from '../menu-tree';
import { SidebarNavigationService } from './sidebar-navigation.service';
import { SidebarStateService } from './sidebar-state.service';
import { WebSidebarMenuItemComponent } from './web-sidebar-menu-item.component';

@Component({
  selector: 'web-sidebar-menu',
  imports: [WebSidebarMenuItemComponent],
  host: { '(keydown)': 'moveFocus($event)' },
  template: `
    <ul role="menu">
      @for (item of state.menuItems(); track item.id) {
        <li
          webSidebarMenuItem
          [attr.role]="item.isDivider ? 'separator' : 'menuitem'"
          [class.divider]="item.isDivider"
          [attr.aria-haspopup]="item.children?.length ? true : null"
          [menuItem]="item"
          [expandIconOnHover]="state.expandIconOnHover()"
          (menuItemClicked)="navigation.clickMenuItem($event)"
          (toggleSubmenuClicked)="navigation.toggleMenu($event)"
        ></li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: flex;
      flex-direction: column;
      gap: 2px;
      margin: 0;
      padding: 0;
      list-style: none;
    }
    /* A line is only shown between rows, so an empty section has none. */
    .divider {
      display: none;
    }
    :not(.divider) ~ .divider:has(+ :not(.divider)) {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebSidebarMenuComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly state = inject(SidebarStateService);
  protected readonly navigation = inject(SidebarNavigationService);

  readonly menuItems = input<readonly MenuItem[]>([]);

  /**
   * Is -1 while no row is selected. As a computed number it stays equal when only a badge changes,
   * and the scrolling below doesn't run.
   */
  private readonly selectedIndex = computed(() =>
    allRows(this.state.menuItems()).findIndex(({ selected }) => selected),
  );

  constructor() {
    // Runs only when another row is selected or the row moves, so the customer can scroll the menu himself.
    afterRenderEffect(() => {
      if (this.selectedIndex() < 0) return;
      this.host.querySelector('[aria-current]')?.scrollIntoView?.({ block: 'nearest' });
    });
    effect(() => {
      // Only this read may be tracked. The effect sets a new array each time, so a tracked read of
      // the state would start it again endlessly.
      const items = this.menuItems();
      // Keeps sub-menus open if only other fields of their row have changed, such as a badge.
      const open = new Set(untracked(this.state.menuItems).flatMap(({ id, isExpanded }) => (isExpanded ? [id] : [])));
      // The spread comes last, so a row's own `isExpanded` wins: an open row that arrives with
      // `false` closes, one without the field stays open.
      this.state.menuItems.set(items.map((item) => (open.has(item.id) ? { isExpanded: true, ...item } : item)));
    });
  }

  /** Moves the focus with the arrow keys. */
  protected moveFocus(event: KeyboardEvent): void {
    const rows = [...this.host.querySelectorAll<HTMLElement>('a, button')].filter(
      (row) => row.checkVisibility?.({ visibilityProperty: true }) ?? true,
    );
    const current = rows.indexOf(event.target as HTMLElement);
    const next = { ArrowDown: current + 1, ArrowUp: current - 1, Home: 0, End: -1 }[event.key];
    // Other keys keep their usual effect, because this returns before `preventDefault`.
    if (next === undefined) return;
    event.preventDefault();
    // Wraps at both ends. With 5 rows, down from the last gives 5 % 5 = 0, the first; up from the
    // first gives -1, which `at` reads as the last.
    rows.at(next % rows.length)?.focus();
  }
}
