import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { ExplicitLogoutService, MenuItemsService } from '../../core';
import type { Go, MenuItem, MenuSection } from '../../core/contract';
import { MenuPageComponent } from './menu-page.component';

const cards: MenuItem = { id: 'cards', title: 'Cards', icon: 'payment-card', link: { mobileLink: '../micro/cards' } };
const prices: MenuItem = { id: 'prices', title: 'Prices', icon: 'prices', isCustom: true };
const loan: MenuItem = { id: 'loan', title: 'Your loan', link: { mobileLink: 'loans' } };
const home: MenuItem = { id: 'home', title: 'Home', icon: 'home', link: { mobileLink: 'home' }, children: [loan] };

async function openMenu(sections: readonly MenuSection[]) {
  const opened: unknown[] = [];
  const trackUserAction = vi.fn();
  const logOut = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideTranslateService(),
      provideStore({
        record: (state = 0, action: Action & Partial<Go>) => {
          if (action.type === '[Routing] Go') opened.push(action.payload?.commands[0]);
          return state;
        },
      }),
      { provide: Location, useValue: { path: () => '/tmq/menu?from=home' } },
      { provide: ExplicitLogoutService, useValue: { logOut } },
      { provide: MenuItemsService, useValue: { getMobileMenuSections: () => of(sections) } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction } },
    ],
  });
  const fixture = TestBed.createComponent(MenuPageComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const rows = () => [...page.querySelectorAll<HTMLElement>('kit-item')];
  const press = async (text: string) => {
    rows()
      .find((row) => row.textContent.trim() === text)!
      .click();
    await fixture.whenStable();
  };
  return { logOut, opened, page, press, trackUserAction };
}

test('a row opens its page, relative to the address of the menu', async () => {
  const { opened, page, press, trackUserAction } = await openMenu([
    { menuItems: [] },
    { menuItems: [cards, prices] },
    { menuItems: [home] },
  ]);
  expect(page.querySelectorAll('kit-card')).toHaveLength(2);
  await press('Cards');
  expect(opened).toEqual(['/tmq/micro/cards']);
  expect(trackUserAction).toHaveBeenLastCalledWith({
    type: 'cx1_mobile_menuitem',
    menuid: 'cards',
    menutitle: 'Cards',
  });
  await press('Prices');
  expect(trackUserAction).toHaveBeenLastCalledWith(expect.objectContaining({ menuid: 'prices' }));
  expect(opened).toHaveLength(1);
});

test('a row with sub-rows shows them, and opens no page itself', async () => {
  const { opened, page, press } = await openMenu([{ menuItems: [home] }]);
  const area = page.querySelector('tmq-menu-sub-list .kit-expandable-area')!;
  expect(area.hasAttribute('inert')).toBe(true);
  await press('Home');
  expect(area.hasAttribute('inert')).toBe(false);
  expect(opened).toEqual([]);
  await press('Your loan');
  expect(opened).toEqual(['/tmq/menu/loans']);
  await press('Home');
  expect(area.hasAttribute('inert')).toBe(true);
});

test('the customer can log out in the header of the menu', async () => {
  const { logOut, page } = await openMenu([]);
  expect(page.querySelector('kit-card')).toBeNull();
  page.querySelector<HTMLElement>('[slot=actions] button')!.click();
  expect(logOut).toHaveBeenCalledOnce();
});
