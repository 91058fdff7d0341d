import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ENVIRONMENT, generalKey } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { GenericPermissionModalClosed, OpenGenericPermissionModal, type PermissionGroupId } from '../contract';
import { enrollmentReducer } from '../permissions.reducer';
import { ModalRequests } from './modal-requests';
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

test('one consent opens at a time, and only above the page', () => {
  const requests = TestBed.runInInjectionContext(() => new ModalRequests());
  requests.request({ permissionGroup: 'mit-hjem' });
  expect(opened).toEqual([]);
  requests.enter();
  requests.request({ permissionGroup: 'cookie' });
  expect(opened).toEqual(['mit-hjem']);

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
    await vi.advanceTimersByTimeAsync(10_000);
  }
  expect(values).toEqual([{ bankName: 'Mirenta', insuranceProviderName: undefined }]);
});
