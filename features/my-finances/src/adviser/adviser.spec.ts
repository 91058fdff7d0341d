import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { DraftViewActions, type ViewInfo } from '../contract';
import { provideMyFinancesTesting } from '../testing';
import { AboutDraftsComponent } from './about-drafts.component';
import { AdvisorMenuComponent } from './advisor-menu.component';

const bo = { customerId: 'bo', identifier: 'Bo' };
const view = (id: string, type: ViewInfo['type'], changes: Partial<ViewInfo> = {}): ViewInfo => ({
  id,
  type,
  sharedWith: [],
  status: 'COMPLETED',
  hasActiveBankConsent: true,
  ...changes,
});
const own = view('own', 'PERSONAL');
const withBo = view('with-bo', 'SHARED', { sharedWith: [bo] });
const draft = view('draft', 'ADVISOR');
const sharedDraft = view('shared-draft', 'ADVISOR', { sharedWith: [bo] });

/** Opens the menu for these views. The last one is the current view. */
async function openMenu(...allViews: ViewInfo[]) {
  TestBed.configureTestingModule({
    providers: [provideMyFinancesTesting({ state: { allViews, currentView: allViews.at(-1), customerName: 'Anna' } })],
  });
  const store = TestBed.inject(Store);
  const dispatch = vi.spyOn(store, 'dispatch');
  const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  const fixture = TestBed.createComponent(AdvisorMenuComponent);
  await fixture.whenStable();
  await kitHarness(fixture).click('advisor-menu');
  const popover = fixture.debugElement.query(({ name }) => name === 'ion-popover').nativeElement as HTMLElement;
  popover.dispatchEvent(new Event('ionMount'));
  await fixture.whenStable();
  const rows = () => [...popover.querySelectorAll<HTMLElement>('kit-item')];
  const typeOf = ({ id }: HTMLElement) => id.replace('-menu-item', '');
  return {
    fixture,
    store,
    overlays: TestBed.inject(FakeOverlays),
    types: () => rows().map(typeOf),
    disabled: () =>
      rows()
        .filter(({ ariaDisabled }) => ariaDisabled)
        .map(typeOf),
    explained: () =>
      rows()
        .filter((row) => row.querySelector('p'))
        .map(typeOf),
    click: async (type: string) => {
      rows()
        .find((row) => typeOf(row) === type)!
        .click();
      await fixture.whenStable();
    },
    sent: () => dispatch.mock.calls.map(([action]) => action as object),
    tracked: () => track.mock.calls.map(([{ type }]) => type.replace('wea_total_values_advisor-menu_', '')),
  };
}

const COPY = 'COPY_SELECTED';
const DELETE = 'DELETE_SELECTED';
const OFFER = 'MAKE_TO_CUSTOMER_VIEW';

test.each<[string, ViewInfo[], string[]]>([
  ["the customer's own view", [own], [DELETE, OFFER]],
  ['a draft like it', [own, draft], ['CREATE_PERSONAL', COPY]],
  ['a shared draft beside an own view', [own, sharedDraft], []],
  ['a shared draft beside a shared view', [withBo, sharedDraft], [COPY]],
  ['an invitation to another customer', [{ ...withBo, status: 'WAITING' }, own], [DELETE, OFFER]],
])('enables the actions that are possible for %s', async (_, views, disabled) => {
  const menu = await openMenu(...views);
  expect(menu.types()).toEqual(['CREATE_PERSONAL', 'CREATE_SHARED', COPY, DELETE, OFFER, 'ABOUT_DRAFTS']);
  expect(menu.disabled()).toEqual(disabled);
  expect(menu.explained()).toEqual([]);
});

test('explains disabled actions if the customer does not share his view with the bank', async () => {
  const menu = await openMenu({ ...own, hasActiveBankConsent: false }, sharedDraft);
  expect(menu.disabled()).toEqual([COPY, OFFER]);
  expect(menu.explained()).toEqual([COPY, OFFER]);
});

test('a disabled action does nothing', async () => {
  const menu = await openMenu(own, draft);
  await menu.click('CREATE_PERSONAL');
  expect([menu.sent(), menu.tracked()]).toEqual([[], []]);
});

test.each([
  ['CREATE_PERSONAL', DraftViewActions.createDraft({})],
  [COPY, DraftViewActions.copyCurrentCustomerView()],
])('%s needs no confirmation', async (type, action) => {
  const menu = await openMenu(own);
  await menu.click(type);
  expect(menu.sent()).toEqual([action]);
  expect(menu.tracked()).toEqual([`clicked_${type.toLowerCase()}`]);
});

test.each([
  [DELETE, draft, DraftViewActions.deleteView({ viewId: 'draft' }), undefined],
  [OFFER, draft, DraftViewActions.makeToCurrentView({ viewId: 'draft' }), 'draft_made-to-current-customer-view'],
  [
    'CANCEL_DRAFT',
    { ...draft, status: 'WAITING' as const },
    DraftViewActions.cancelDraftToCurrentView({ viewId: 'draft' }),
    'draft_withdrawn-customer-view',
  ],
])('%s needs a confirmation', async (type, selected, action, event) => {
  const menu = await openMenu(own, selected);
  await menu.click(type);
  menu.overlays.alerts[0].answer(false);
  await menu.fixture.whenStable();
  expect(menu.sent()).toEqual([]);

  await menu.click(type);
  menu.overlays.alerts[1].answer(true);
  await menu.fixture.whenStable();
  expect(menu.sent()).toEqual([action]);
  const clicked = `clicked_${type.toLowerCase()}`;
  expect(menu.tracked()).toEqual([clicked, event && `${event}_cancelled`, clicked, event].filter(Boolean));
});

test('a draft that waits for the customer can be withdrawn, but not offered again', async () => {
  const menu = await openMenu(own, { ...draft, status: 'WAITING' });
  expect(menu.types()).toContain('CANCEL_DRAFT');
  expect(menu.types()).not.toContain(OFFER);
});

test('opens a modal to create a shared draft, and a drawer that explains drafts', async () => {
  const menu = await openMenu(own);
  await menu.click('CREATE_SHARED');
  await menu.click('ABOUT_DRAFTS');
  expect(menu.overlays.modalRoutes).toEqual(['/advisor-create-shared-view']);
  expect(menu.overlays.modals[0].config).toEqual({ component: AboutDraftsComponent, flavor: 'drawer' });
});
