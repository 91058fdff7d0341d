import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationCancel, NavigationEnd, NavigationError, Router, RouterLink } from '@angular/router';
import {
  IonLabel,
  IonRouterLinkWithHref,
  IonRouterOutlet,
  IonTabBar,
  IonTabButton,
  IonTabs,
  Platform,
} from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitBadge, KitIcon, loadInView } from '@tx-q7700/kit';
import { combineLatest, filter, map, scan } from 'rxjs';
import { selectFrontpage } from '../settings/contract';
import { ActiveZoneDirective } from '../shared';
import { AppStateTabService, type TabBar } from '../app-state';
import { AppStateActions, ENVIRONMENT } from '../app-state/contract';
import { GetUnreadBeacon, type MenuItem, selectUnreadCount } from './contract';
import { ExplicitLogoutService } from './explicit-logout.service';
import { ShellMenuService } from './shell-menu.service';
import { WebSidebarComponent, WebSidebarFooterComponent, WebSidebarHeaderComponent } from './sidebar';
import { otherTabs } from './tabs';

/** The frame around every page behind the login: tabs on a phone, a sidebar in a browser. */
@Component({
  selector: 'tmq-shell-page',
  imports: [
    ActiveZoneDirective,
    IonLabel,
    IonRouterLinkWithHref,
    IonRouterOutlet,
    IonTabBar,
    IonTabButton,
    IonTabs,
    KitBadge,
    KitIcon,
    RouterLink,
    TranslatePipe,
    WebSidebarComponent,
    WebSidebarFooterComponent,
    WebSidebarHeaderComponent,
  ],
  host: { class: 'ion-page' },
  templateUrl: './shell-page.component.html',
  styleUrl: './shell-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShellPageComponent implements TabBar {
  private readonly environment = inject(ENVIRONMENT);
  private readonly injector = inject(Injector);
  private readonly logout = inject(ExplicitLogoutService);
  private readonly menu = inject(ShellMenuService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  protected readonly isNative = inject(Platform).is('hybrid');
  protected readonly frontpage = this.store.selectSignal(selectFrontpage);
  protected readonly unreadCount = this.store.selectSignal(selectUnreadCount);

  constructor() {
    // The inbox asks itself, and tells what it has learned.
    loadInView(() => this.router.url !== '/tmq/inbox' && this.store.dispatch(GetUnreadBeacon()));
    if (this.isNative) this.offerTabBar();
    else this.followMenu();
  }

  // --- Phone -----------------------------------------------------------------------------------------------------------

  private readonly ionTabs = viewChild(IonTabs);
  private readonly pages = pagesBelow(inject(ActivatedRoute));

  /** The first tab is the start page that the customer has chosen. */
  protected readonly tabs = computed(() => {
    const { tabId = 'for-you', icon = 'logo', customName = false } = this.frontpage() ?? {};
    return [{ id: 'for-you', tab: tabId, text: 'home.overview', icon, isCustom: customName }, ...otherTabs].filter(
      ({ tab }) => this.pages.has(tab),
    );
  });

  private shownTab = '';
  /** For each tab, the tab in which a link to it was pressed. */
  private readonly origins = new Map<string, string>();
  private isTabAsked = false;

  selectTab(tab: string): void {
    this.isTabAsked = true;
    void this.ionTabs()?.select(tab);
  }

  getSelected(): string | undefined {
    return this.ionTabs()?.getSelected();
  }

  getOrigin(): string | undefined {
    return this.origins.get(this.shownTab);
  }

  protected onTabChange(tab: string): void {
    if (this.getOrigin() === tab) this.origins.delete(this.shownTab);
    else if (this.shownTab && !this.isTabAsked) this.origins.set(tab, this.shownTab);
    else this.origins.delete(tab);
    this.shownTab = tab;
    this.isTabAsked = false;
  }

  /** A page without a tab in the bar, such as the investments, belongs to the menu. */
  protected markTab(tab: string): void {
    const bar = this.ionTabs()?.tabBar;
    if (bar && !this.tabs().some((each) => each.tab === tab)) bar.selectedTab = 'menu';
  }

  /** The tab bar itself opens the tab's page. */
  protected onTabClick(id: string, tab: string): void {
    this.isTabAsked = tab !== this.getSelected();
    this.telemetry.trackUserAction({ type: 'cx1_mobile_tab', tab: id });
    if (tab !== this.getSelected()) this.store.dispatch(AppStateActions.tabNavigation({ tab }));
  }

  private offerTabBar(): void {
    const service = inject(AppStateTabService);
    service.setTabBar(this);
    inject(DestroyRef).onDestroy(() => service.setTabBar(undefined));
  }

  // --- Browser ---------------------------------------------------------------------------------------------------------

  private readonly menuButton = viewChild<ElementRef<HTMLElement>>('menuButton');
  private readonly sidebar = viewChild<string, ElementRef<HTMLElement>>('sidebar', { read: ElementRef });

  protected readonly bankName = this.environment.bank.name;
  protected readonly isMobile = toSignal(this.menu.isViewPortSize('mobile'), { requireSync: true });
  /** On a narrow window the menu lies over the page, and only when asked for. */
  protected readonly isCollapsed = linkedSignal(this.isMobile);
  protected readonly menuItems = signal<readonly MenuItem[]>([]);

  /** By key the customer goes on from the first row; after a touch its ring would mean nothing. */
  protected toggleMenu({ detail: isTouch }: MouseEvent): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
    if (this.isCollapsed()) return;
    const focus = () => {
      const menu = this.sidebar()?.nativeElement;
      (isTouch ? menu : menu?.querySelector<HTMLElement>('a, button'))?.focus();
    };
    afterNextRender(focus, { injector: this.injector });
  }

  /** False once the customer works elsewhere. */
  protected onActiveZone(isActive: boolean): void {
    if (!isActive) this.collapse();
  }

  protected closeByKey(): void {
    if (!this.isMobile()) return;
    this.collapse();
    this.menuButton()?.nativeElement.focus();
  }

  protected menuItemClick({ id, title, link }: MenuItem): void {
    this.telemetry.trackUserAction({ type: 'cx1_web_menuitem', menuid: id, menutitle: title });
    // The sidebar selects what is pressed, but the page on screen stays.
    if (link?.url) this.menuItems.update((items) => [...items]);
    this.collapse();
  }

  protected onLogout(): void {
    this.logout.logOut();
  }

  private collapse(): void {
    this.isCollapsed.set(this.isMobile());
  }

  private followMenu(): void {
    const path$ = this.router.events.pipe(
      // A refused navigation counts as well: the selected row goes back to the page on screen.
      filter((event) => [NavigationEnd, NavigationCancel, NavigationError].some((end) => event instanceof end)),
      map(() => this.router.url.split(/[?#(]/)[0]),
      filter((path) => path.startsWith('/tmq/')),
    );
    combineLatest([this.menu.getMenuItems(), this.store.select(selectUnreadCount), path$])
      .pipe(
        // A page without a row of its own keeps the row that led to it.
        scan(
          (
            before: { items: readonly MenuItem[]; shown: readonly MenuItem[] } | undefined,
            [items, unreadCount, path],
          ) => {
            const current =
              before?.items === items
                ? before.shown
                : this.menu.updateOldNetbankLink(items, this.environment.oldNetbankUrl);
            const shown = this.menu.updateActiveMenuPath(this.menu.updateInboxUnread(current, unreadCount), path);
            return { items, shown };
          },
          undefined,
        ),
        takeUntilDestroyed(),
      )
      .subscribe((menu) => this.menuItems.set(menu?.shown ?? []));
  }
}

/** First segments of the addresses below "/tmq" that have a page. */
function pagesBelow({ routeConfig }: ActivatedRoute): ReadonlySet<string | undefined> {
  const routes = routeConfig?.children?.flatMap(({ children = [] }) => children) ?? [];
  return new Set(
    routes
      .filter(({ component, loadComponent, loadChildren, redirectTo }) =>
        [component, loadComponent, loadChildren, redirectTo].some(Boolean),
      )
      .map(({ path }) => path?.split('/')[0]),
  );
}
