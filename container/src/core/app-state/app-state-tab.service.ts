import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppStateActions } from './contract';

export interface TabBar {
  selectTab(tab: string): void;
  getSelected(): string | undefined;
  /** The tab from which the customer came by a link, not by the tab bar. */
  getOrigin(): string | undefined;
}

/** Gives code outside the shell access to the phone's tab bar. */
@Injectable({ providedIn: 'root' })
export class AppStateTabService {
  private readonly store = inject(Store);
  private tabBar?: TabBar;

  /** The shell sets its tab bar when it is created, and removes it when it is destroyed. */
  setTabBar(tabBar: TabBar | undefined): void {
    this.tabBar = tabBar;
  }

  getSelectedTab(): string | undefined {
    return this.tabBar?.getSelected();
  }

  /** The tab to which the back key leads from the first page of the selected tab. */
  getOrigin(): string | undefined {
    return this.tabBar?.getOrigin();
  }

  selectTab(tab: string): void {
    if (!this.tabBar) return;
    this.tabBar.selectTab(tab);
    this.store.dispatch(AppStateActions.finishHardwareBackNavigation());
  }
}
