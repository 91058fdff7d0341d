import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppStateActions } from './contract';

export interface TabBar {
  selectTab(tab: string): void;
  getSelected(): string | undefined;
  /** The tab that the customer came from by a link, not by the tab bar. */
  getOrigin(): string | undefined;
}

/** The phone's tab bar, for those who have to change the tab from outside the shell. */
@Injectable({ providedIn: 'root' })
export class AppStateTabService {
  private readonly store = inject(Store);
  private tabBar?: TabBar;

  /** The shell hands its tab bar in, and takes it back when it goes. */
  setTabBar(tabBar: TabBar | undefined): void {
    this.tabBar = tabBar;
  }

  getSelectedTab(): string | undefined {
    return this.tabBar?.getSelected();
  }

  /** Where the back key leads from the first page of the selected tab. */
  getOrigin(): string | undefined {
    return this.tabBar?.getOrigin();
  }

  selectTab(tab: string): void {
    if (!this.tabBar) return;
    this.tabBar.selectTab(tab);
    this.store.dispatch(AppStateActions.finishHardwareBackNavigation());
  }
}
