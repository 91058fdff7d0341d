import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { addressAbove, pageAt, PagePlaces } from '@tx-q7700/kit';
import { selectFrontpage } from '../settings/contract';
import { MENU_TABLE } from './contract';
import { rowAt } from './menu-tree';
import { otherTabs } from './tabs';

/** How pages lie above each other: by their addresses, else by the row of the menu that is marked at both. */
@Injectable()
export class ShellPlaces extends PagePlaces {
  private readonly frontpage = inject(Store).selectSignal(selectFrontpage);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly router = inject(Router);
  private readonly table = inject(MENU_TABLE);

  override above(address: string, { backUrl }: Params = {}): string | undefined {
    // Whoever opens a page that belongs elsewhere can name the one to go back to, if that is the app's own.
    if (backUrl) return `/${backUrl}`.replace(/^[/\\]+/, '/');
    // On a phone a page stays in its tab, so what lies above it does, too.
    const [tab] = /^\/tmq(\/menu|\/for-you)?(?=\/)/.exec(address) ?? [];
    if (!tab) return undefined;
    const row = rowAt(this.table, address.replace(tab, '/tmq'))?.link?.relativeLink;
    const pageOfRow = row && pageAt(this.router, row.replace('/tmq', tab));
    if (pageOfRow === address) return tab === '/tmq' ? this.aboveTab(address) : tab;
    const above = addressAbove(this.router, address);
    if (above && above !== tab && above !== '/tmq') return above;
    return pageOfRow ?? (tab === '/tmq' && this.isPhone ? this.aboveTab(address) : tab);
  }

  /** A page of the menu that has a tab of its own, such as the investments, unless it is in the tab bar. */
  private aboveTab(address: string): string | undefined {
    const tab = address.split('/')[2]!;
    const isInBar = tab === (this.frontpage()?.tabId ?? 'for-you') || otherTabs.some((other) => other.tab === tab);
    return this.isPhone && !isInBar ? '/tmq/menu' : undefined;
  }
}
