/*
 * Checks three parts of the consent code against a store with the enrollment reducer, a fake clock
 * and a test gateway: the requests that open consent modals, the guard that lets a customer into
 * the pensions page, and the names filled into a consent text. The store has an extra reducer that
 * records which consents are asked to open, so the first test reads the order from a list. The
 * list and the testing module are set up again before each test.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { type Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ENVIRONMENT, generalKey } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  GenericPermissionModalClosed,
  GetPermissionRecordsFailure,
  GetPermissionRecordsSuccess,
  OpenGenericPermissionModal,
  type Permission,
  type PermissionGroupId,
} from '../contract';
import { enrollmentReducer } from '../permissions.reducer';
import { ModalRequests } from './modal-requests';
import { PensionsInfoConsentGuard } from './pensions-info-consent.guard';
import { ProfileSettingsService } from './profile-settings.service';

let opened: PermissionGroupId[];

beforeEach(() => {
  vi.useFakeTimers();
  opened = [];
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideStore({
        [generalKey]: combineReducers({ enrollment: enrollmentReducer }),
        // Used as a listener: it gets the actions the store handles, notes the group of each
        // opened modal and leaves its state as it is.
        record: (state = null, action: Action) => {
          if (action.type === OpenGenericPermissionModal.type)
            opened.push((action as ReturnType<typeof OpenGenericPermissionModal>).permissionGroup);
          return state;
        },
      }),
      { provide: ENVIRONMENT, useValue: { bank: { name: 'Mirenta' } } },
    ],
  });
});
afterEach(() => vi.useRealTimers());

test('opens one consent at a time, and only while the page is visible', () => {
  const requests = TestBed.runInInjectionContext(() => new ModalRequests());
  // Requested before enter(), so it waits and opens once the page is visible. The request for
  // 'cookie' then finds 'mit-hjem' still open and opens nothing.
  requests.request({ permissionGroup: 'mit-hjem' });
  expect(opened).toEqual([]);
  requests.enter();
  requests.request({ permissionGroup: 'cookie' });
  expect(opened).toEqual(['mit-hjem']);

  // Closing makes room for another modal, but 'cookie' stays closed: its first request came while
  // a modal was open, the second after leave(). Only a new request, for 'transfers', opens one.
  TestBed.inject(Store).dispatch(
    GenericPermissionModalClosed({ permissionGroup: 'mit-hjem', isValid: false, isReconfirmed: false }),
  );
  requests.leave();
  requests.request({ permissionGroup: 'cookie' });
  requests.enter();
  expect(opened).toEqual(['mit-hjem']);
  requests.request({ permissionGroup: 'transfers' });
  expect(opened).toEqual(['mit-hjem', 'transfers']);
});

const permissionGroup = 'pensionsinfo';
const answered = (answer: boolean) =>
  GetPermissionRecordsSuccess({
    permissionGroup,
    records: [{ texts: [], answer: { number: 1, answer } } as unknown as Permission],
  });
// Only a known no keeps the page shut. A failed load says nothing about the consent, so the guard
// answers true.
test.each([
  ['given', answered(true), true],
  ['not given', answered(false), false],
  ['unknown', GetPermissionRecordsFailure({ permissionGroup, error: 'offline' }), true],
])('opens the page only for consents that are given or unknown: %s', (_, outcome, opens) => {
  // The router sets this flag after its first navigation. None happens here, so the test sets it.
  TestBed.inject(Router).navigated = true;
  TestBed.inject(Store).dispatch(outcome);
  const answers: unknown[] = [];
  TestBed.inject(PensionsInfoConsentGuard)
    .canActivate()
    .subscribe((answer) => answers.push(answer));
  expect(answers).toEqual([opens]);
});

// A 404 is final after one request. A 500 is tried three more times, which makes 1 + 3 = 4
// requests.
test.each([
  [404, 1],
  [500, 4],
])('without a partner (%i) its name is left out after %i requests', async (status, requests) => {
  const values: unknown[] = [];
  TestBed.inject(ProfileSettingsService)
    .getBanPermissionInterpolationValues()
    .subscribe((value) => values.push(value));
  for (let count = 0; count < requests; count++) {
    expect(values).toEqual([]);
    TestBed.inject(HttpTestingController)
      .expectOne('ban/bancassurance/partnership')
      .flush(null, { status, statusText: 'No' });
    // Gives a retry enough time to be sent, so that the next round finds exactly one open request.
    await vi.advanceTimersByTimeAsync(10_000);
  }
  expect(values).toEqual([{ bankName: 'Mirenta', insuranceProviderName: undefined }]);
});
