/*
 * Tests how a calculation is opened, from the API through the consent check to the address and
 * back to its input. `setUp` replaces the host's APIs with mocks that share one consent state, so
 * a test can let the customer agree or refuse in the middle of a flow. The services, the guard and
 * the page behind them are the real ones. Some tests call the API and look at the address handed
 * to the host; others send the router to an address and look at where it ends up.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { APP_INFO_API, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { type CreateCalculationScenarioInput, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { addressAbove } from '@tx-q7700/kit';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { defer, lastValueFrom, of, throwError } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { routes } from '../routes';
import { setUpApplication } from '../testing';
import { decodeCreateInput, encodeCreateInput } from './create-input';
import { MissingConsentComponent } from './missing-consent.component';
import { MortgageCalculationApiService } from './mortgage-calculation-api.service';
import { PermissionsApiProvider } from './permissions-api-provider';

/**
 * Written out instead of taken from `PermissionGroup`. The mock below grants the consent only for
 * this exact group, so the tests fail if the service asks for another one.
 */
const GROUP = 'brolanta-mortgage-loan-calculation';
/**
 * The characters are chosen for the encoding: "ø" takes two bytes in UTF-8, and the bytes of "n?>"
 * become "bj8+" in Base64, which puts a "+" into the address.
 */
const input: CreateCalculationScenarioInput = { bqLoanIds: ['løn?>~'], proceeds: 100_000 };
const create = encodeCreateInput(input);

/** `consent`: whether the customer has consented, and his answer when he is asked. */
function setUp(consent: { isGiven: boolean; answer?: boolean }, role: 'customer' | 'advisor' = 'customer') {
  // Copied, so changing `consent.isGiven` later has no effect. `consent.answer` is read when the
  // modal opens, so a test can change it between two questions.
  let isGiven = consent.isGiven;
  const openPermissionModal = vi.fn(async () => {
    isGiven = !!consent.answer;
    return { valid: isGiven, reconfirmed: false };
  });
  const navigateToId = vi.fn();
  setUpApplication([
    provideApi(APP_INFO_API, { getRole: () => role }),
    provideApi(NAVIGATE_API, { navigateToId }),
    provideApi(PERMISSIONS_API, {
      // `defer` reads `isGiven` on subscription, so a check after the modal sees the new answer.
      validatePermission: (group) => defer(() => of(group === GROUP && isGiven)),
      openPermissionModal,
    }),
  ]);
  return { navigateToId, openPermissionModal };
}

// The columns are the consent, how often the customer is asked, and what the observable emits
// last.
test.each([
  [{ isGiven: true }, 0, true],
  [{ isGiven: false, answer: true }, 1, true],
  [{ isGiven: false, answer: false }, 1, undefined],
])('opens a calculation only with the customer’s consent: %j', async (consent, questions, answer) => {
  const { navigateToId, openPermissionModal } = setUp(consent);
  const opening = TestBed.inject(MortgageCalculationApiService).navigateToMortgageCalculation(input);
  // After a refusal the observable completes without a value. Without `defaultValue`,
  // `lastValueFrom` would reject with an `EmptyError`.
  expect(await lastValueFrom(opening, { defaultValue: undefined })).toBe(answer);
  expect(openPermissionModal).toHaveBeenCalledTimes(questions);
  const address = ['brolanta-mortgage-calculation', { url: `/calculation-scenarios?create=${create}` }];
  expect(navigateToId.mock.calls).toEqual(answer ? [address] : []);
});

test('an adviser needs no consent', async () => {
  // The mocked bank would say no, but it isn't asked for an adviser.
  const { navigateToId } = setUp({ isGiven: false }, 'advisor');
  await lastValueFrom(TestBed.inject(MortgageCalculationApiService).navigateToMortgageCalculation(input));
  expect(navigateToId).toHaveBeenCalledOnce();
});

test('opens the calculation that the customer has entered, even if the caller does not subscribe', async () => {
  const { navigateToId } = setUp({ isGiven: true });
  const api = TestBed.inject(MortgageCalculationApiService);
  for (const _ of [1, 2]) api.showStartMortgageCalculationModal({ bqRealPropertyId: 'home' });
  const { modals } = TestBed.inject(FakeOverlays);
  // Closing without a result must not navigate; only the second modal returns an input.
  await modals[0].ref.close();
  await modals[1].ref.close(input);
  await vi.waitFor(() => expect(navigateToId).toHaveBeenCalledOnce());
});

test('decodes the input in an address, and returns undefined for a damaged one', () => {
  expect(create).toContain('+');
  // Imitates the router, which turns "+" into a space.
  expect(decodeCreateInput(create.replaceAll('+', ' '))).toEqual(input);
  // Each value fails at a different point. "%" isn't Base64. The shortened text still is, but
  // yields 41 of the 43 bytes, so the JSON lacks its last "0" and the brace. `null` and 5 are
  // valid JSON but no objects, and the byte 0xff isn't valid UTF-8.
  for (const damaged of ['', '%', create.slice(0, -5), btoa('null'), btoa('5'), btoa('\xff{}')])
    expect(decodeCreateInput(damaged), damaged).toBeUndefined();
});

// An id wins over `create`, as the first row shows. Without an id the path ends in an empty
// segment, hence the "/" before "?create=x" in the fourth row.
test.each([
  [false, '/calculation-scenarios/7?create=x', '/missing-consent?calculationScenarioId=7'],
  [false, '/calculation-scenarios?create=x', '/missing-consent?create=x'],
  [false, '/calculation-scenarios/?create=x', '/missing-consent?create=x'],
  [true, '/missing-consent?create=x', '/calculation-scenarios/?create=x'],
  [true, '/missing-consent?calculationScenarioId=7', '/calculation-scenarios/7'],
  [true, '/calculation-scenarios/7', '/calculation-scenarios/7'],
])('with consent %s, the address %s opens %s', async (isGiven, address, destination) => {
  setUp({ isGiven });
  const router = TestBed.inject(Router);
  router.resetConfig(routes);
  await router.navigateByUrl(address);
  expect(router.url).toBe(destination);
});

test.each(['/calculation-scenarios/1', '/missing-consent'])('"back" leaves the application from %s', (address) => {
  // The cast hides from the compiler that this router has nothing but `config`.
  expect(addressAbove({ config: routes } as Router, address)).toBeUndefined();
});

test('shows a failure if the bank does not say whether the customer has consented', async () => {
  const validatePermission = vi.fn(() => throwError(() => new Error('500')));
  setUp({ isGiven: true });
  // Replaces the API that `setUp` provides, so its consent doesn't count here. `of` answers
  // synchronously, so the calls can be counted right after the click.
  vi.spyOn(TestBed.inject(PermissionsApiProvider), 'getPermissionApi').mockReturnValue(
    of({ validatePermission, openPermissionModal: vi.fn() }),
  );
  const router = TestBed.inject(Router);
  router.resetConfig(routes);
  await router.navigateByUrl('/calculation-scenarios/7');
  expect(router.url).toBe('/missing-consent?calculationScenarioId=7');
  const fixture = TestBed.createComponent(MissingConsentComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  expect([
    page.querySelector('kit-failed') !== null,
    page.querySelector('kit-empty-state [data-testid=edit-consent]'),
  ]).toEqual([true, null]);
  page.querySelector<HTMLElement>('kit-failed button')!.click();
  // One call by the guard of the calculation, one by the guard of `/missing-consent` after the
  // redirect, and one by the button.
  expect(validatePermission).toHaveBeenCalledTimes(3);
});

test('a customer who refuses stays on the page, and can be asked again', async () => {
  const consent = { isGiven: false, answer: false };
  const { openPermissionModal } = setUp(consent);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const fixture = TestBed.createComponent(MissingConsentComponent);
  await fixture.whenStable();
  const { click } = kitHarness(fixture);
  await click('edit-consent');
  await vi.waitFor(() => expect(openPermissionModal).toHaveBeenCalledOnce());
  expect(navigate).not.toHaveBeenCalled();
  // The second click only works if the refusal hasn't ended the subscription to `presses`.
  consent.answer = true;
  await click('edit-consent');
  await vi.waitFor(() =>
    expect(navigate).toHaveBeenCalledExactlyOnceWith(
      ['/calculation-scenarios', ''],
      expect.objectContaining({ replaceUrl: true }),
    ),
  );
});
