/*
 * Tests the service offered to other applications and the one that talks to the gateway. The
 * modals are mocks, and `FakeGateway` stands in for the network: a test stores an answer under the
 * method and path, calls the service and checks what comes out. `beforeEach` sets up the injector
 * again, so that a test starts with its own answers and requests.
 */
import { TestBed } from '@angular/core/testing';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { PROFILING_MODALS, type ProfilingModalProps } from '../contract';
import { provideProfilingTesting } from '../testing';
import { InvestmentProfilingApiService } from './investment-profiling-api.service';
import { InvestmentProfilingService } from './investment-profiling.service';

/**
 * The unused parameters give the mocks their types, so that `lastCall` knows the props. The mocks
 * open nothing; the tests end a modal themselves by calling the callback they received.
 */
const modals = {
  showFlowModuleModal: vi.fn((_module: unknown, _props: ProfilingModalProps) => Promise.resolve()),
  showFlowInModalV2: vi.fn((_id: string, _props: ProfilingModalProps) => Promise.resolve()),
};
/**
 * A function, because the service can only be injected after `beforeEach` has configured the test
 * module.
 */
const gateway = () => TestBed.inject(FakeGateway);

beforeEach(() => {
  // The mocks are shared by all tests, so the calls of an earlier one must not show up in
  // `lastCall`.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [provideProfilingTesting(), { provide: PROFILING_MODALS, useValue: modals }],
  });
});

test('other applications can open a module or a flow, and get the result when it closes', async () => {
  const api = TestBed.inject(InvestmentProfilingApiService);
  // Options that the caller must not be able to set: `autoProceed` has to arrive as false, and the
  // caller's own callback must never run.
  const intruders = { autoProceed: true, callback: vi.fn(), showCloseAlert: false };
  // Not awaited yet, because the promise settles only when the callback below is called. The next
  // line also requires that the service opens the modal without waiting first.
  const module = api.showModuleInModal('tax', intruders);
  const [flowModule, props] = modals.showFlowModuleModal.mock.lastCall!;
  expect([flowModule, props.autoProceed, props.showCloseAlert]).toEqual(['tax', false, false]);
  props.callback!({ reason: 'COMPLETED' });
  expect(await module).toEqual({ reason: 'COMPLETED' });
  expect(intruders.callback).not.toHaveBeenCalled();

  // The reverse of the module above: for a flow, false is passed and true has to arrive.
  const flow = api.openFlowInModalV2('123', { autoProceed: false });
  const [id, flowProps] = modals.showFlowInModalV2.mock.lastCall!;
  expect([id, flowProps.autoProceed]).toEqual(['123', true]);
  flowProps.callback!();
  expect(await flow).toBeUndefined();
});

test("other applications get an error if the modal can't be opened", async () => {
  const api = TestBed.inject(InvestmentProfilingApiService);
  // The callback is never called here, so the error of the modal itself must reject the promise,
  // or the caller would wait forever.
  modals.showFlowInModalV2.mockRejectedValueOnce(new Error('Another flow is open'));
  await expect(api.openFlowInModalV2('123')).rejects.toThrow('Another flow is open');
});

test('an account has a profile or none, and a failed request throws', async () => {
  const api = TestBed.inject(InvestmentProfilingApiService);
  gateway().answers['GET cvx/investment-profiling/accounts/custody-1/profile'] = { investmentProfileId: '123' };
  gateway().answers['GET cvx/investment-profiling/accounts/custody-2/profile'] = new Response(null, { status: 204 });
  expect(await api.showInvestmentProfileCard('custody-1')).toBe(true);
  expect(await api.showInvestmentProfileCard('custody-2')).toBe(false);
  // No answer is stored for this account, which the fake gateway reports as 404. Unlike the 204
  // above, this must not be taken for an account without a profile.
  await expect(api.showInvestmentProfileCard('custody-3')).rejects.toMatchObject({ status: 404 });
});

test('the address of an alert must belong to the gateway, and its answer may be empty', async () => {
  const service = TestBed.inject(InvestmentProfilingService);
  const wealth = { id: 'wealth', pages: [] };
  // Three ways to write the same address: with a leading slash, with the host, and relative. All
  // must end up at the one path for which the answer is stored.
  for (const [url, answer, expected] of [
    ['/cvx/investment-profiling/income', wealth, wealth],
    ['https://gateway.example/cvx/investment-profiling/income', wealth, wealth],
    ['cvx/investment-profiling/income', new Response(null, { status: 204 }), undefined],
  ] as const) {
    gateway().answers['POST cvx/investment-profiling/income'] = answer;
    expect(await firstValueFrom(service.postUrlAlert(url)), url).toEqual(expected);
  }
  // Each address leads to another host in its own way: by its full name, without a protocol, with
  // a backslash that URL parsers read as a slash, with the gateway's name as the user before the
  // @, and with that name as the start of a longer host.
  for (const url of [
    'https://elsewhere.example/cvx/income',
    '//elsewhere.example/cvx/income',
    '/\\elsewhere.example/cvx/income',
    'https://gateway.example@elsewhere.example/cvx/income',
    'https://gateway.example.elsewhere.example/cvx/income',
  ])
    await expect(firstValueFrom(service.postUrlAlert(url)), url).rejects.toThrow('Not an address of the gateway');
  // Only the three accepted addresses caused a request. The others failed before anything was
  // sent.
  expect(gateway().requests).toHaveLength(3);
});

test('missing data of a profile causes no error', async () => {
  const service = TestBed.inject(InvestmentProfilingService);
  // The null entry has to disappear without taking its neighbour along, and the numeric id has to
  // become a text.
  gateway().answers['GET cvx/investment-profiling/profiles'] = {
    generalProfiles: [null, { investmentProfileId: 123 }],
    userActions: [null],
  };
  expect(await firstValueFrom(service.getProfiles())).toMatchObject({
    generalProfiles: [{ investmentProfileId: '123' }],
    userActions: undefined,
  });
  // A row whose value is null must still be shown with its label.
  const row = { label: { title: 'Risiko' }, value: null };
  gateway().answers['GET cvx/investment-profiling/profiles/123'] = { overview: {}, answers: [{ answers: [row] }] };
  const { overview, answers } = await firstValueFrom(service.getInvestmentProfileDetails('123'));
  expect([overview.riskProfile, answers![0]!.answers[0]!.label.title]).toEqual([undefined, 'Risiko']);

  const accounts = { accounts: [] };
  gateway().answers['GET cvx/investment-profiling/profiles/123/product-binding'] = {
    custodyAccounts: accounts,
    accounts,
    pensionInsurance: { insuranceNo: 12345678 },
  };
  // The insurance number arrives as a number and must come out as a text. The empty account lists
  // count as complete.
  const { pensionInsurance } = await firstValueFrom(service.getProductBinding('123'));
  expect(pensionInsurance.insuranceNo).toBe('12345678');
});
