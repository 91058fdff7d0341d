/*
 * Checks what each menu item sets off, and in which order. The fakes for the APIs, the toggles and
 * the store all write to one array, which the test compares with the expected steps. Because the
 * order counts, a modal that opened before its feature check would fail.
 */
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore } from '@ngrx/store';
import { OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNT_APPLICATION_API, EXTERNAL_ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import type { Go } from '../../core/contract';
import { AccountListMenuService } from './account-list-menu.service';

const enrollment = 'tmq.micro.external-accounts.enrollment';

// The blocked row expects only the feature key, which proves that the check ran and the modal
// stayed shut. The last row expects nothing for an unknown id.
test.each([
  ['nemkonto-item', 'web', false, ['openNemkontoModal']],
  ['account-settings-item', 'web', false, ['openAccountSettings']],
  ['external-accounts-item', 'web', false, [`${enrollment}-web`, 'openExternalAccountsEnrollmentModal']],
  ['external-accounts-item', 'hybrid', false, [enrollment, 'openExternalAccountsEnrollmentModal']],
  ['external-accounts-item', 'web', true, [`${enrollment}-web`]],
  ['qz-create-account-item', 'web', false, ['/tmq/create-account']],
  ['qz-create-account-item', 'hybrid', false, ['/tmq/menu/create-account']],
  ['unknown', 'web', false, []],
])('%s on %s, blocked %s, opens %j', async (id, platform, blocking, expected) => {
  const done: unknown[] = [];
  const note = (name: string) => () => void done.push(name);
  // One object stands in for both APIs, since the names of their methods don't overlap.
  const api = Object.fromEntries(
    ['openNemkontoModal', 'openAccountSettings', 'openExternalAccountsEnrollmentModal'].map((name) => [
      name,
      note(name),
    ]),
  );
  // Notes the key before it answers, so the key comes ahead of the modal in the array.
  const checkWithModal = vi.fn(({ featureKey }: { featureKey: string }) => (done.push(featureKey), of({ blocking })));
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting({ platforms: [platform] }),
      provideApi(ACCOUNT_APPLICATION_API, api),
      provideApi(EXTERNAL_ACCOUNTS_API, api),
      provideStore({
        record: (state = 0, action: Action & Partial<Go>) => {
          // Actions without a payload, such as the one the store sends when it starts, must not
          // end up in the array.
          if (action.payload) done.push(action.payload.commands[0]);
          return state;
        },
      }),
      { provide: OpsTogglingService, useValue: { checkWithModal } },
    ],
  });
  await TestBed.inject(AccountListMenuService).menuItemClicked(id);
  expect(done).toEqual(expected);
});
