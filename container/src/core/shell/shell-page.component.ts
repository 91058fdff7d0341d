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

/** The frame around every page behind the login: tabs on a phone, a sidebar on the web. */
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
    // The inbox loads the numbers itself and reports them.
    loadInView(() => this.router.url !== '/tmq/inbox' && this.store.dispatch(GetUnreadBeacon()));
    if (this.isNative) this.offerTabBar();
    else this.followMenu();
  }

  // --- Phone -----------------------------------------------------------------------------------------------------------

  private readonly ionTabs = viewChild(IonTabs);
  private readonly pages = pagesBelow(inject(ActivatedRoute));

  /** The first tab shows the start page that the customer has chosen. */
  protected readonly tabs = computed(() => {
    const { tabId = 'for-you', icon = 'logo', customName = false } = this.frontpage() ?? {};
    return [{ id: 'for-you', tab: tabId, text: 'home.overview', icon, isCustom: customName }, ...otherTabs].filter(
      ({ tab }) => this.pages.has(tab),
    );
  });

  private shownTab = '';
  /** For each tab, the tab from which a link has led to it. */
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

  /** A page without its own tab, such as the investments, belongs to the menu's tab. */
  protected markTab(tab: string): void {
    const bar = this.ionTabs()?.tabBar;
    if (bar && !this.tabs().some((each) => each.tab === tab)) bar.selectedTab = 'menu';
  }

  /** The tab bar itself opens the page. */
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
  /** On a narrow window the menu covers the page, and is closed until the customer opens it. */
  protected readonly isCollapsed = linkedSignal(this.isMobile);
  protected readonly menuItems = signal<readonly MenuItem[]>([]);

  /** After a key press the first row gets the focus. After a touch it doesn't, because the focus ring would confuse. */
  protected toggleMenu({ detail: isTouch }: MouseEvent): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
    if (this.isCollapsed()) return;
    const focus = () => {
      const menu = this.sidebar()?.nativeElement;
      (isTouch ? menu : menu?.querySelector<HTMLElement>('a, button'))?.focus();
    };
    afterNextRender(focus, { injector: this.injector });
  }

  /** Closes the menu when the customer uses something outside it. */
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
    // The sidebar selects the pressed row, but this link opens outside the app. This restores the selection.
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
      // Also after a refused navigation, so that the current page's row is selected again.
      filter((event) => [NavigationEnd, NavigationCancel, NavigationError].some((end) => event instanceof end)),
      map(() => this.router.url.split(/[?#(]/)[0]),
      filter((path) => path.startsWith('/tmq/')),
    );
    combineLatest([this.menu.getMenuItems(), this.store.select(selectUnreadCount), path$])
      .pipe(
        // A page without its own row keeps the previous row selected.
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

/** Returns the first segments of all page addresses below "/tmq". */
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
