/*
 * Tests the consent service with a fake permission API, a fake gateway and fake overlays. The
 * permission modal answers at once with the value given to `setUp`, and the gateway records the
 * requests, so the tests can check both the result and what was sent.
 */
import { TestBed } from '@angular/core/testing';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { expect, it } from 'vitest';
import { provideBudgetTesting } from '../../testing';
import { CategorizationPermissionService } from './categorization-permission.service';

const CONSENT = 'POST cvx/micro/spending/categories/consent';

/**
 * `valid` is the customer's answer in the modal. The testing module has to be configured before
 * the first `inject`, and `permissions$` is returned so that a test can change the permissions
 * later.
 */
function setUp(valid: boolean) {
  const permissions$ = new BehaviorSubject<Record<string, boolean>>({});
  const permissions = {
    getPermissions: () => permissions$,
    openPermissionModal: async () => ({ valid, reconfirmed: false }),
  };
  TestBed.configureTestingModule({ providers: [provideBudgetTesting({ permissions })] });
  const gateway = TestBed.inject(FakeGateway);
  gateway.answers[CONSENT] = {};
  return { permissions$, gateway, service: TestBed.inject(CategorizationPermissionService) };
}

it('emits the consent', () => {
  const { service, permissions$ } = setUp(true);
  const given: boolean[] = [];
  service.getPermission().subscribe((isGiven) => given.push(isGiven));
  permissions$.next({ categorization: true });
  // The subject starts with an empty record. A single `true` shows that nothing was emitted for
  // that record.
  expect(given).toEqual([true]);
});

it('sends the consent to the bank', async () => {
  const { service, gateway } = setUp(true);
  expect(await firstValueFrom(service.requestPermission())).toBe(true);
  expect(gateway.requests).toMatchObject([
    {
      request: CONSENT,
      query: { accept: 'true' },
      headers: { Accept: ['application/vnd.corvelle-v1+json'] },
      body: {},
    },
  ]);
});

it('reports a consent that the bank has refused, and sends it again', async () => {
  const { service, gateway } = setUp(true);
  gateway.answers[CONSENT] = new Response(null, { status: 422 });
  expect(await firstValueFrom(service.requestPermission())).toBe(false);
  expect(TestBed.inject(FakeOverlays).toasts).toMatchObject([{ message: 'micro.budget.change-refused.consent' }]);
  gateway.answers[CONSENT] = {};
  // The first call sends the consent again and succeeds. The second finds nothing left to send and
  // resolves to true at once, so there are two requests in all: the refused one and the repeated
  // one.
  expect(await service.complete()).toBe(true);
  expect(await service.complete()).toBe(true);
  expect(gateway.requests).toHaveLength(2);
});

it('sends nothing if the customer declines', async () => {
  const { service, gateway } = setUp(false);
  expect(await firstValueFrom(service.requestPermission())).toBe(false);
  expect(gateway.requests).toEqual([]);
});
