import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import type { MenuItem } from '../contract';

/** The state and the events of one sidebar. */
@Injectable()
export class SidebarStateService {
  readonly menuItems = signal<readonly MenuItem[]>([]);
  /** Opening one sub-menu closes the others. */
  readonly autoCollapse = signal(false);
  /** Shows the arrow of a sub-menu only while the pointer is over it. */
  readonly expandIconOnHover = signal(false);

  /** Emits the row whose sub-menu was opened or closed. */
  readonly toggleMenu = new Subject<MenuItem>();
  readonly menuItemClick = new Subject<MenuItem>();
}
