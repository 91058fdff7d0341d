/*
 * Renders the two settings components with the testing providers and operates them through their
 * elements. The show helper starts a component on an optional partial state and returns the store
 * along with the element, so a test can act on the page and then read what arrived in the state.
 * The tests cover both directions of the view filter, and the checkbox list with and without a
 * history.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { kitHarness } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { selectWealthState, ViewFilter, type WealthState, WealthStateActions } from '../contract';
import { provideMyFinancesTesting } from '../testing';
import { CustomerViewFilterComponent } from './customer-view-filter.component';
import { GraphSettingsComponent } from './graph-settings.component';

async function show(component: Type<unknown>, state?: Partial<WealthState>) {
  // The state has to be provided before the component is created, because GraphSettingsComponent
  // reads it once during construction.
  TestBed.configureTestingModule({ providers: provideMyFinancesTesting({ state }) });
  const fixture = TestBed.createComponent(component);
  // Waits for the first rendering, so that the tests can query the element straight away.
  await fixture.whenStable();
  const store = TestBed.inject(Store);
  return {
    fixture,
    store,
    state: store.selectSignal(selectWealthState),
    element: fixture.nativeElement as HTMLElement,
  };
}

test('the filter shows whose items are selected', async () => {
  const { element, fixture, state, store } = await show(CustomerViewFilterComponent);
  // Spies on the service underneath WeaTelemetry, which is why the expected type carries a prefix
  // that the component doesn't pass.
  const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  const [shared, self] = [...element.querySelectorAll('button')];
  // Three clicks must lead to one logged action: shared is selected from the start, and the last
  // click hits self when it is already selected.
  shared!.click();
  self!.click();
  await fixture.whenStable();
  self!.click();
  expect(state().viewFilter).toBe(ViewFilter.SELF);
  const type = 'wea_total_values_customer_clicked_view_with_filter';
  expect(track.mock.calls).toEqual([[{ type, filter: 'SELF' }]]);

  // An answer of the gateway changes the filter in the same way.
  store.dispatch(WealthStateActions.changeViewFilter({ viewFilter: ViewFilter.NONE }));
  // The segments have to be drawn again before their ariaSelected values can be read.
  await fixture.whenStable();
  expect([shared!.ariaSelected, self!.ariaSelected]).toEqual(['true', 'false']);
  // Self can be selected again after the store has reset the filter, which shows that the segments
  // follow the store and not their own last click.
  self!.click();
  expect(state().viewFilter).toBe(ViewFilter.SELF);
});

test('the customer can choose among the categories in his history', async () => {
  // The history names ACCOUNT first, yet the boxes are expected with PENSION first, because the
  // order comes from CATEGORIES.
  const values = (['ACCOUNT', 'PENSION'] as const).map((wealthCategory) => ({ wealthCategory, value: 1, debt: 0 }));
  const dataForCurrentView = [{ groupId: '', date: '2026-01-01', values }];
  const { element, fixture, state } = await show(GraphSettingsComponent, {
    historical: { data: null, isLoading: false, dataForCurrentView },
    checkedGraphs: ['ACCOUNT'],
  });
  const boxes = [...element.querySelectorAll('ion-checkbox')].map(({ id, checked }) => [id, checked]);
  expect(boxes).toEqual([
    ['checkbox-graph-settings-PENSION', false],
    ['checkbox-graph-settings-ACCOUNT', true],
  ]);
  const { change } = kitHarness(fixture);
  await change('checkbox-graph-settings-PENSION', true);
  // ACCOUNT was checked from the start and must survive the change of the other box.
  expect(state().checkedGraphs).toEqual(['PENSION', 'ACCOUNT']);
  await change('checkbox-graph-settings-ACCOUNT', false);
  expect(state().checkedGraphs).toEqual(['PENSION']);
});

test('the customer is told if there are no categories to choose', async () => {
  // No state is passed, so the component starts without categories from a history.
  const { element } = await show(GraphSettingsComponent);
  expect(element.querySelector('kit-card')).toBeNull();
  expect(element.textContent).toContain('wealth.my-finances.overview.charts.graph-settings-empty');
});
