/*
 * Checks against a mocked container that an API is requested once, shared between callers, and
 * requested again after a failure.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiIdentifier } from '../host-apis/api-identifier';
import { MicroFrontendApiAcquisitionStrategy } from './api-strategies';
import { STATIC_MODULE_PROPS } from './module-props';

interface Talks {
  count(): number;
}

const talks = new ApiIdentifier<Talks>('talks');
const served = { count: () => 3 };
const host = { getApi: vi.fn(), getApiSync: vi.fn() };
let apis: MicroFrontendApiAcquisitionStrategy;

beforeEach(() => {
  host.getApi.mockReset().mockResolvedValue(served);
  host.getApiSync.mockReset().mockReturnValue(served);
  TestBed.configureTestingModule({ providers: [{ provide: STATIC_MODULE_PROPS, useValue: { acquireApi: host } }] });
  apis = TestBed.inject(MicroFrontendApiAcquisitionStrategy);
});

it('shares one request between callers, and returns the same object to all of them', async () => {
  // The second identifier is another object with the same id, so sharing must go by the id.
  const [first, second] = await Promise.all([apis.getApi(talks), apis.getApi(new ApiIdentifier<Talks>('talks'))]);
  expect(first.count()).toBe(3);
  expect(second).toBe(first);
  expect(apis.getApiSync(talks)).toBe(first);
  expect(host.getApi).toHaveBeenCalledOnce();
  expect(host.getApiSync).not.toHaveBeenCalled();
});

it('tries again at the next call after a failure', async () => {
  const lost = new Error('connection lost');
  host.getApi.mockRejectedValueOnce(lost);
  const both = await Promise.allSettled([apis.getApi(talks), apis.getApi(talks)]);
  // The mock rejects only once. If the second caller had sent its own request, it would have
  // succeeded, so two equal failures prove that both shared one.
  expect(both.map((result) => (result as PromiseRejectedResult).reason)).toEqual([lost, lost]);
  expect((await apis.getApi(talks)).count()).toBe(3);

  // `talks` is stored by now and would be returned without asking the container, so the
  // synchronous way needs an id not used before.
  const early = new ApiIdentifier<Talks>('early');
  host.getApiSync.mockImplementationOnce(() => {
    throw lost;
  });
  expect(() => apis.getApiSync(early)).toThrow(lost);
  expect(apis.getApiSync(early).count()).toBe(3);
});
