/*
 * Renders the list of consents with the real reducer and the Danish texts, and checks what the
 * customer can see. The tests put the page into a state by dispatching the results of requests
 * themselves, then count or read elements once the fixture is stable. One covers which banks show
 * the insurer's consent, the other how a consent moves between loaded, failed and given.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test } from 'vitest';
import { ENVIRONMENT, generalKey, MICRO_FRONTENDS, PORTALS } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { GetPermissionFailure, MarketingLoadFailure, SetPermissionValidity } from '../contract';
import { enrollmentReducer } from '../permissions.reducer';
import texts from '../texts/da.json';
import { PermissionPageComponent } from './permission-page.component';

function open(bank: object) {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ toggles: { 'cookie-consent-v3': true } }),
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService({ lang: 'da' }),
      provideStore({ [generalKey]: combineReducers({ enrollment: enrollmentReducer }) }),
      { provide: ENVIRONMENT, useValue: { bank } },
      { provide: MICRO_FRONTENDS, useValue: [] },
      { provide: PORTALS, useValue: [] },
    ],
  });
  // The texts have to be there before the page is created, because the rows are found by their
  // Danish words.
  TestBed.inject(TranslateService).setTranslation('da', texts);
  const fixture = TestBed.createComponent(PermissionPageComponent);
  return { fixture, page: fixture.nativeElement as HTMLElement, store: TestBed.inject(Store) };
}

test.each([
  [1, 'mirenta', true],
  [1, 'mirentade', true],
  [8, 'pellorabank', true],
  [9, 'tavosabank', true],
  [13, 'brevikabank', true],
  [15, 'ulvanta', true],
  [24, 'fenhaven', true],
  [42, 'orvl', false],
  [51, 'kelvorabank', false],
])(
  'the customers of bank %i (%s) can withdraw the consent to be called by the insurer: %s',
  async (bankNumber, bankId, hasInsurer) => {
    // 'mirentade' expects the row as well, although isABancassuranceBank() returns false for it.
    const { fixture, page, store } = open({ bankNumber, bankId });
    store.dispatch(SetPermissionValidity({ permissionGroup: 'bancassurance-lead-private', isValid: true }));
    await fixture.whenStable();
    // match() accepts zero requests, unlike expectOne(), so the banks without an insurer pass
    // through here too.
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.endsWith('ban/bancassurance/partnership'))
      .forEach((request) => request.flush({ insuranceProvider: { name: 'Tryvena' } }));
    // The insurer's name is part of the row's title, so the page must render once more after the
    // answer.
    await fixture.whenStable();
    const rows = [...page.querySelectorAll('h3')].map((row) => row.textContent);
    expect(rows.filter((row) => row.includes('Kontakt mig'))).toEqual(hasInsurer ? ['Tryvena - Kontakt mig'] : []);
  },
);

test('a consent that could not be loaded is shown neither as given nor as refused', async () => {
  const { fixture, page, store } = open({ bankNumber: 42, bankId: 'orvl' });
  const shown = async () => {
    await fixture.whenStable();
    // The first number counts the states shown, the second the error boxes.
    return [page.querySelectorAll('tmq-consent-state').length, page.querySelectorAll('kit-failed').length];
  };
  expect(await shown()).toEqual([0, 0]);
  store.dispatch(SetPermissionValidity({ permissionGroup: 'cookie', isValid: false }));
  expect(await shown()).toEqual([1, 0]);
  // The failure also takes away the state that was shown before, so [1, 0] becomes [0, 1].
  store.dispatch(GetPermissionFailure({ permissionGroup: 'cookie', error: new Error('lost') }));
  expect(await shown()).toEqual([0, 1]);
  // The customer has chosen, but may have refused.
  store.dispatch(SetPermissionValidity({ permissionGroup: 'cookie', isValid: true }));
  expect(await shown()).toEqual([0, 0]);
  // Marketing has its own error in the store. It counts here because no marketing consent has been
  // loaded before.
  store.dispatch(MarketingLoadFailure({ group: 'marketing', error: new Error('lost') }));
  expect(await shown()).toEqual([0, 1]);
});
