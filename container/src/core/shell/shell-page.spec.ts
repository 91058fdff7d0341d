/*
 * Runs the shell page with a real router and store, first as a phone with tabs, then as a browser
 * with a sidebar, and finally tests the sidebar alone. `openShell` configures the providers, opens
 * an address and waits until the page is stable; the tests then read the DOM, the router's address
 * or the recorded actions. The sidebar's tests use `openSidebar` instead, which passes rows
 * directly and needs no store.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter, Router, type Routes } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { IonTabs } from '@ionic/angular';
import { type Action, provideState, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { type Observable, of, Subject } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type FrontpageDefinition, generalKey, settingsKey } from '../settings/contract';
import { AppStateTabService } from '../app-state';
import { ENVIRONMENT } from '../app-state/contract';
import { DeactivatePermissionsService, GetUnreadBeacon, type MenuItem } from './contract';
import { MenuItemsService } from './menu-items.service';
import { ShellPageComponent } from './shell-page.component';
import { WebSidebarComponent } from './sidebar';
import { SidebarStateService } from './sidebar/sidebar-state.service';

/**
 * An empty page for all routes, so that what the tests find in the DOM comes from the frame.
 */
@Component({ template: '' })
class PageComponent {}

/**
 * Filled by the `record` reducer in `openShell`. It also receives the store's own actions, such as
 * the one at its start, so tests filter by type instead of comparing the whole list.
 */
let dispatched: string[];
beforeEach(() => (dispatched = []));

interface Options {
  /**
   * With "hybrid" the shell takes its phone branch and offers the tab bar. The browser tests leave
   * this out.
   */
  readonly platforms?: string[];
  readonly frontpage?: Partial<FrontpageDefinition>;
  readonly menu?: readonly MenuItem[];
  readonly checkMarketingDeactivation?: () => Observable<boolean>;
}

/**
 * The pages lie two levels below "tmq", because `pagesBelow` reads the children of the children of
 * the shell's route. One level less, and the shell would find no page and drop all tabs.
 */
async function openShell(
  url: string,
  pages: Routes,
  { platforms, frontpage, menu = [], checkMarketingDeactivation }: Options = {},
) {
  // The sum is the 3 that the tests expect in the inbox tab and in the inbox row.
  const unread = { numberOfUnreadMessages: 1, numberOfUnreadDocuments: 2 };
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms }),
      provideTranslateService(),
      provideRouter([{ path: 'tmq', component: ShellPageComponent, children: [{ path: '', children: pages }] }]),
      provideStore({ record: (state = 0, { type }: Action) => (dispatched.push(type), state) }),
      provideState(generalKey, (state = { unread }) => state),
      provideState(settingsKey, (state = { frontpage }) => state),
      { provide: DeactivatePermissionsService, useValue: { checkMarketingDeactivation } },
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: MenuItemsService, useValue: { getWebMenuItems: () => of(menu) } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction: vi.fn() } },
    ],
  });
  const harness = await RouterTestingHarness.create(url);
  await harness.fixture.whenStable();
  return {
    page: harness.routeNativeElement as HTMLElement,
    fixture: harness.fixture,
    // Needed after a click or a navigation, because the view is updated asynchronously.
    settle: () => harness.fixture.whenStable(),
  };
}

describe('on a phone', () => {
  // "investment" has a page but no fixed tab: it appears in the bar only as the chosen start page.
  const pages: Routes = ['for-you', 'investment', 'inbox', 'menu'].map((path) => ({ path, component: PageComponent }));

  test.each([
    [undefined, ['for-you', 'inbox', 'menu']],
    [{ tabId: 'investment', icon: 'investment', customName: true }, ['investment', 'inbox', 'menu']],
  ])('the first tab is the start page %j; tabs without a page are left out', async (frontpage, expected) => {
    const { page } = await openShell('/tmq/menu', pages, { platforms: ['hybrid'], frontpage });
    const tabs = [...page.querySelectorAll<HTMLElement & { tab: string }>('ion-tab-button')];
    expect(tabs.map(({ tab }) => tab)).toEqual(expected);
    // A tab without a badge gives undefined, so this also checks that the number is on the inbox
    // tab alone.
    expect(tabs.map((tab) => tab.querySelector('kit-badge')?.textContent)).toEqual([undefined, '3', undefined]);
  });

  test('other code can change the tab', async () => {
    await openShell('/tmq/menu', pages, { platforms: ['hybrid'] });
    const service = TestBed.inject(AppStateTabService);
    expect(service.getSelectedTab()).toBe('menu');
    service.selectTab('for-you');
    // Selecting a tab starts a navigation that ends later, so the address has to be polled.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/tmq/for-you'));
  });

  test('if a link has opened a tab, the previous tab is known until the customer returns to it', async () => {
    await openShell('/tmq/menu', pages, { platforms: ['hybrid'] });
    const service = TestBed.inject(AppStateTabService);
    // This navigation goes neither through `selectTab` nor through a press on the bar, so
    // `isTabAsked` is false and `onTabChange` stores "menu" as the origin of "inbox".
    await TestBed.inject(Router).navigateByUrl('/tmq/inbox');
    await vi.waitFor(() => expect(service.getSelectedTab()).toBe('inbox'));
    expect(service.getOrigin()).toBe('menu');
    // "menu" is the origin of the shown tab, so `onTabChange` treats this as the way back and
    // deletes the entry.
    service.selectTab('menu');
    await vi.waitFor(() => expect(service.getSelectedTab()).toBe('menu'));
    expect(service.getOrigin()).toBeUndefined();
    // The same change from "menu" to "inbox" as above, but now asked for. It must leave no origin.
    service.selectTab('inbox');
    await vi.waitFor(() => expect(service.getSelectedTab()).toBe('inbox'));
    expect(service.getOrigin()).toBeUndefined();
  });

  test("if a page has no tab in the bar, the menu's tab is marked", async () => {
    const { page, fixture } = await openShell('/tmq/for-you', pages, { platforms: ['hybrid'] });
    const bar = page.querySelector<HTMLElement & { selectedTab: string }>('ion-tab-bar')!;
    const tabs = fixture.debugElement.query(By.directive(IonTabs)).componentInstance as IonTabs;
    // The events are emitted by hand, without a navigation. "inbox" is in the bar, so `markTab`
    // leaves the selection alone; "investment" is not, so it moves to "menu". Starting from
    // "inbox" makes that move visible.
    bar.selectedTab = 'inbox';
    tabs.ionTabsDidChange.emit({ tab: 'inbox' });
    expect(bar.selectedTab).toBe('inbox');
    tabs.ionTabsDidChange.emit({ tab: 'investment' });
    expect(bar.selectedTab).toBe('menu');
  });
});

describe('in a browser', () => {
  // The ids "3" and "28" matter: `ShellMenuService` adds the unread number to the first and the
  // address to the second, which therefore has no `url` here.
  const menu: MenuItem[] = [
    { id: '1', title: 'Cards', link: { relativeLink: '/tmq/cards' } },
    { id: '3', title: 'Inbox', link: { relativeLink: '/tmq/inbox' } },
    { id: '28', title: 'Old bank', link: { target: '_blank' } },
  ];
  const pages: Routes = [{ path: '**', component: PageComponent }];

  test('the menu shows the current page and the number of unread items', async () => {
    const { page, settle } = await openShell('/tmq/cards', pages, { menu });
    const row = (id: string) => page.querySelector<HTMLAnchorElement>(`#item${id}`)!;
    expect(row('1').getAttribute('aria-current')).toBe('page');
    expect(row('3').textContent).toMatch(/Inbox\s*3/);
    expect(row('28').href).toBe(stagingEnvironment(bank).oldNetbankUrl);

    row('3').click();
    await settle();
    expect(TestBed.inject(Router).url).toBe('/tmq/inbox');
    // No row belongs to this address, so the inbox row stays marked from before. The query is cut
    // off before the search and plays no part in it.
    await TestBed.inject(Router).navigateByUrl('/tmq/letters/7?from=inbox');
    await settle();
    expect(page.querySelector('[aria-current]')?.id).toBe('item3');
  });

  test.each([
    ['/tmq/cards', 1],
    ['/tmq/inbox', 0],
  ])(
    'at %s the number of unread items is requested %i times, because the inbox loads it itself',
    async (url, times) => {
      await openShell(url, pages, { menu });
      expect(dispatched.filter((type) => type === GetUnreadBeacon.type)).toHaveLength(times);
    },
  );

  test('the current row stays marked if a press opens no page, or one outside the app', async () => {
    // The router takes the first route that fits, so the refused one must come before "**". Its
    // guard ends the navigation with `NavigationCancel`, after which the shell selects the row of
    // the unchanged address again.
    const refused: Routes = [{ path: 'inbox', canActivate: [() => false], component: PageComponent }, ...pages];
    const { page, settle } = await openShell('/tmq/cards', refused, { menu });
    for (const id of ['3', '28']) {
      const row = page.querySelector<HTMLAnchorElement>(`#item${id}`)!;
      // Keeps the test from following the external link. The click still reaches the sidebar and
      // the shell, which has to restore the selection.
      row.addEventListener('click', (event) => id === '28' && event.preventDefault());
      row.click();
      await settle();
      // The id is the message of the assertion and tells which of the two presses failed.
      expect(page.querySelector('.selected')?.textContent, id).toContain('Cards');
    }
  });

  test('the customer is logged out only after he has agreed to lose unsaved changes', async () => {
    // One subject for each question, so the length of the list counts how often the customer was
    // asked, and a test decides when he answers.
    const answers: Subject<boolean>[] = [];
    const checkMarketingDeactivation = () => (answers.push(new Subject()), answers.at(-1)!);
    const { page } = await openShell('/tmq/cards', pages, { checkMarketingDeactivation });
    const logOut = () => page.querySelector<HTMLElement>('web-sidebar-footer button')!.click();
    const logouts = () => dispatched.filter((type) => type === '[OAuth] Explicit Logout');

    logOut();
    logOut();
    // The second press came while the first question was still open, so it must not ask again.
    expect(answers).toHaveLength(1);
    answers[0].next(false);
    expect(logouts()).toEqual([]);
    // The refusal has ended the first attempt, although its subject never completed. This press
    // therefore asks a second time.
    logOut();
    answers[1].next(true);
    expect(logouts()).toHaveLength(1);
  });
});

describe('a sidebar', () => {
  // Row "b" below gets a copy with another id, because the tests find rows by an id that must be
  // unique in the DOM.
  const children = [{ id: 'child', title: 'Child', link: { relativeLink: '/child' } }];
  const items: MenuItem[] = [
    { id: 'a', title: 'A', icon: 'home', children },
    { id: 'b', title: 'B', icon: 'home', children: [{ ...children[0], id: 'other' }] },
    { id: 'fixed', title: 'Fixed', selectable: false },
    { id: 'both', title: 'Both', link: { relativeLink: '/both', url: 'https://both.example' } },
  ];

  async function openSidebar() {
    TestBed.configureTestingModule({
      providers: [provideKitTesting(), provideRouter([{ path: '**', component: PageComponent }])],
    });
    const fixture = TestBed.createComponent(WebSidebarComponent);
    const clicked: string[] = [];
    fixture.componentInstance.afterMenuClicked.subscribe(({ id }) => clicked.push(id));
    const show = async (menuItems: readonly MenuItem[]) => {
      fixture.componentRef.setInput('menuItems', menuItems);
      await fixture.whenStable();
    };
    const find = (id: string) => (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`#item${id}`);
    await show(items);
    return {
      clicked,
      find,
      show,
      state: fixture.debugElement.injector.get(SidebarStateService),
      click: async (id: string) => {
        find(id)!.click();
        await fixture.whenStable();
      },
      // The result follows the order "a", "b", whatever the order of the clicks.
      open: () => ['a', 'b'].filter((id) => find(id)?.getAttribute('aria-expanded') === 'true'),
    };
  }

  test('opens several sub-menus at once, or only one at a time', async () => {
    const { click, open, show, state } = await openSidebar();
    await click('a');
    await click('b');
    expect(open()).toEqual(['a', 'b']);
    await show([...items]);
    expect(open()).toEqual(['a', 'b']); // an update of the rows keeps sub-menus open
    // Closes "b" first, so that the next press opens it while `autoCollapse` is on. The open rows
    // go from "a" and "b" to "a", and then to "b" alone, because opening "b" closes "a".
    await click('b');
    state.autoCollapse.set(true);
    await click('b');
    expect(open()).toEqual(['b']);
  });

  test('selects the pressed row, if it can be selected', async () => {
    const { click, clicked, find } = await openSidebar();
    // Sub-menu "a" is still closed here, so its rows must already be in the DOM.
    await click('child');
    await click('fixed');
    expect(clicked).toEqual(['child']);
    expect(find('child')?.closest('li')?.classList).toContain('selected');
    // A row with both a `relativeLink` and a `url` is not found under its id.
    expect(find('both')).toBeNull();
  });
});
