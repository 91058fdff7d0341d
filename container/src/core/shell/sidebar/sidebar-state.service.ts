import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import type { MenuItem } from '../contract';

/** What one sidebar shows, and what happens in it. */
@Injectable()
export class SidebarStateService {
  readonly menuItems = signal<readonly MenuItem[]>([]);
  /** Opening one sub-menu closes the others. */
  readonly autoCollapse = signal(false);
  /** The arrow of a sub-menu shows only under the pointer. */
  readonly expandIconOnHover = signal(false);

  /** The row whose sub-menu was opened or closed. */
  readonly toggleMenu = new Subject<MenuItem>();
  readonly menuItemClick = new Subject<MenuItem>();
}
