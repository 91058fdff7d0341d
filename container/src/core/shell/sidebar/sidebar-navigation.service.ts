/*
 * Turns presses on rows into updates of the shared menu signal and events on the subjects of the
 * same sidebar's state.
 */
import { inject, Injectable } from '@angular/core';
import type { MenuItem } from '../contract';
import { selectRow } from '../menu-tree';
import { SidebarStateService } from './sidebar-state.service';

/** Handles the presses in one sidebar. */
@Injectable()
export class SidebarNavigationService {
  private readonly state = inject(SidebarStateService);

  clickMenuItem(item: MenuItem): void {
    if (item.selectable === false) return;
    this.state.menuItemClick.next(item);
    this.state.menuItems.update((items) => selectRow(items, item.id));
  }

  toggleMenu(item: MenuItem): void {
    const closesOthers = this.state.autoCollapse();
    const items = this.state.menuItems().map((row) => {
      if (row.id === item.id) return { ...row, isExpanded: !item.isExpanded };
      return closesOthers && row.isExpanded ? { ...row, isExpanded: false } : row;
    });
    // Listeners get the row as it was before the press: one that is being opened still arrives
    // with its old `isExpanded`.
    this.state.toggleMenu.next(item);
    this.state.menuItems.set(items);
  }
}
