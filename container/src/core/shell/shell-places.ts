import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { addressAbove, pageAt, PagePlaces } from '@tx-q7700/kit';
import { selectFrontpage } from '../settings/contract';
import { MENU_TABLE } from './contract';
import { rowAt } from './menu-tree';
import { otherTabs } from './tabs';

/** Finds the parent of a page: by its address, otherwise by the menu row that is marked at both. */
@Injectable()
export class ShellPlaces extends PagePlaces {
  private readonly frontpage = inject(Store).selectSignal(selectFrontpage);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly router = inject(Router);
  private readonly table = inject(MENU_TABLE);

  override above(address: string, { backUrl }: Params = {}): string | undefined {
    // The page before can pass its own address, to which "back" then leads. Only addresses of the app are allowed.
    if (backUrl) return `/${backUrl}`.replace(/^[/\\]+/, '/');
    // On a phone, the parent must be in the same tab.
    const [tab] = /^\/tmq(\/menu|\/for-you)?(?=\/)/.exec(address) ?? [];
    if (!tab) return undefined;
    const row = rowAt(this.table, address.replace(tab, '/tmq'))?.link?.relativeLink;
    const pageOfRow = row && pageAt(this.router, row.replace('/tmq', tab));
    if (pageOfRow === address) return tab === '/tmq' ? this.aboveTab(address) : tab;
    const above = addressAbove(this.router, address);
    if (above && above !== tab && above !== '/tmq') return above;
    return pageOfRow ?? (tab === '/tmq' && this.isPhone ? this.aboveTab(address) : tab);
  }

  /** The menu, if the page has its own tab, such as the investments, but the tab isn't in the tab bar. */
  private aboveTab(address: string): string | undefined {
    const tab = address.split('/')[2]!;
    const isInBar = tab === (this.frontpage()?.tabId ?? 'for-you') || otherTabs.some((other) => other.tab === tab);
    return this.isPhone && !isInBar ? '/tmq/menu' : undefined;
  }
}
