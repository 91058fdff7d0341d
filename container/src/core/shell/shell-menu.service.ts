import { inject, Injectable } from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { DESKTOP } from '@tx-q7700/kit';
import { type Observable, of } from 'rxjs';
import { ViewportSizeService } from '../shared';
import type { MenuItem } from './contract';
import { MenuItemsService } from './menu-items.service';
import { changeRow, rowAt, selectRow } from './menu-tree';

type ViewPortSize = 'mobile' | 'desktop';

const INBOX = '3';
const OLD_NETBANK = '28';

/** Keeps the web's menu up to date: unread items, the link to the old web bank, and the selected row. */
@Injectable({ providedIn: 'root' })
export class ShellMenuService {
  private readonly menuItems = inject(MenuItemsService);
  private readonly viewport = inject(ViewportSizeService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Always false on a phone, where the app has the phone's shell at every size. */
  isViewPortSize(size: ViewPortSize): Observable<boolean> {
    return this.viewport.isNative() ? of(false) : this.viewport.isViewPortSize(size);
  }

  isViewPortSizeMatched(size: ViewPortSize): boolean {
    return this.window.matchMedia(DESKTOP).matches === (size === 'desktop');
  }

  getMenuItems(): Observable<readonly MenuItem[]> {
    return this.menuItems.getWebMenuItems();
  }

  updateOldNetbankLink(items: readonly MenuItem[], url: string): readonly MenuItem[] {
    return changeRow(items, OLD_NETBANK, ({ link }) => ({ link: { ...link, url } }));
  }

  updateInboxUnread(items: readonly MenuItem[], count: number): readonly MenuItem[] {
    return changeRow(items, INBOX, ({ badge }) => ({ badge: { ...badge, value: count > 0 ? `${count}` : '' } }));
  }

  isRootLevelRoute(items: readonly MenuItem[], path: string): boolean {
    return items.some(({ link }) => !!link?.relativeLink && link.relativeLink === path);
  }

  /** Selects the row of the page. If the page has no row, the selection stays. */
  updateActiveMenuPath(items: readonly MenuItem[], path: string): readonly MenuItem[] {
    const active = rowAt(items, path);
    return active ? selectRow(items, active.id) : items;
  }
}
