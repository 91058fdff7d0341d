/*
 * Tests the page together with its real service, while the consent container, the browser and the
 * gateway are fakes. The show helper wires them up and returns the spies along with functions to
 * find and press buttons. One subject holds the consent, so an answer in the modal reaches the
 * page in the same way as a change from outside. Buttons are found by their visible text, which is
 * mostly a translation key.
 */
import { TestBed } from '@angular/core/testing';
import { BROWSER_API, type PermissionGroupId, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BASE_PATH } from '@tx-q7700/mortgage';
import { BehaviorSubject, map, take } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { MitHjemComponent } from './mit-hjem.component';

const GROUP = 'mit-hjem';
const REDIRECT = 'POST bff/mit-hjem/redirect-url';

/** `answer`: whether the customer consents when he is asked. */
async function show({ isGiven, answer = false }: { isGiven?: boolean; answer?: boolean }) {
  // If isGiven is left out, the group is undefined, which makes the check of the consent fail
  // below.
  const permissions = new BehaviorSubject<Partial<Record<PermissionGroupId, boolean | null>>>({ [GROUP]: isGiven });
  // The new consent is emitted before the promise resolves. The service can thus see a withdrawal
  // while it still waits for the modal.
  const openPermissionModal = vi.fn(async () => {
    permissions.next({ [GROUP]: answer });
    return { valid: answer, reconfirmed: false };
  });
  const open = vi.fn();
  const trackUserAction = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting({ staticProps: { telemetry: { trackUserAction } as never } }),
      { provide: BASE_PATH, useValue: 'bff' },
      provideApi(BROWSER_API, { open }),
      provideApi(PERMISSIONS_API, {
        getPermissions: () => permissions,
        // Takes one value per call and completes, so a repeated check sees the consent as it is at
        // that moment.
        validatePermission: (group) =>
          permissions.pipe(
            take(1),
            map((groups) => {
              if (groups[group] === undefined) throw new Error('500');
              return groups[group] === true;
            }),
          ),
        openPermissionModal,
        closePermissionModal: () => undefined,
      }),
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  gateway.answers = { [REDIRECT]: { url: 'https://portal.example/me' } };
  const fixture = TestBed.createComponent(MitHjemComponent);
  const page = fixture.nativeElement as HTMLElement;
  const find = (text: string) => [...page.querySelectorAll('button')].find((each) => each.textContent.includes(text));
  const press = async (text: string) => {
    // If the button isn't there yet, the click throws and waitFor tries again.
    await vi.waitFor(() => find(text)!.click());
    // Wait until the page shows the answer.
    await new Promise((done) => setTimeout(done, 20));
    await fixture.whenStable();
  };
  const requests = () => gateway.requests.map(({ request }) => request);
  return { find, gateway, open, openPermissionModal, page, permissions, press, requests, trackUserAction };
}

// Each row has the consent, the number of times the modal opens, and whether the portal opens. A
// consent that is already given needs no question, so its count is 0.
test.each([
  [{ isGiven: true }, 0, true],
  [{ isGiven: false, answer: true }, 1, true],
  [{ isGiven: false, answer: false }, 1, false],
])('opens the portal only with the customer’s consent: %j', async (consent, questions, isOpened) => {
  const { open, openPermissionModal, press, requests, trackUserAction } = await show(consent);
  await press('mit-hjem.open');
  expect(openPermissionModal).toHaveBeenCalledTimes(questions);
  // After a refusal not even the link may be requested.
  expect(requests()).toEqual(isOpened ? [REDIRECT] : []);
  expect(open.mock.calls).toEqual(isOpened ? [['https://portal.example/me', 'mit-hjem']] : []);
  expect(trackUserAction.mock.calls).toEqual(isOpened ? [[{ type: 'rkp-navigate-to-mit-hjem' }]] : []);
});

test('gets a new link each time, and shows a message after a failure', async () => {
  const { find, gateway, open, press, trackUserAction } = await show({ isGiven: true });
  // The service reports the navigation only after a link has arrived, so a failed request must
  // leave both spies untouched.
  gateway.answers[REDIRECT] = new Response(null, { status: 500 });
  await press('mit-hjem.open');
  expect(open).not.toHaveBeenCalled();
  expect(trackUserAction).not.toHaveBeenCalled();
  // The changed address shows that the second attempt makes its own request and doesn't reuse an
  // earlier result.
  gateway.answers[REDIRECT] = { url: 'https://portal.example/again' };
  await press('Prøv igen');
  expect(open).toHaveBeenCalledWith('https://portal.example/again', 'mit-hjem');
  expect(find('mit-hjem.open')).toBeDefined();
});

test('hides the button to end the access after the customer has ended it', async () => {
  const { find, press, requests } = await show({ isGiven: true, answer: false });
  // The fake modal answers with false, which the subject passes on to the page, and the button
  // disappears.
  await press('mit-hjem.end-access');
  expect(find('mit-hjem.end-access')).toBeUndefined();
  expect(requests()).toEqual([]); // The container informs the partner.
});

// Here the modal emits true again. The service only closes it on false, and the page keeps the
// button.
test('a customer who keeps the consent keeps his access', async () => {
  const { find, press, requests } = await show({ isGiven: true, answer: true });
  await press('mit-hjem.end-access');
  expect(requests()).toEqual([]);
  expect(find('mit-hjem.end-access')).toBeDefined();
});

test('shows a message while the consent is unknown', async () => {
  const { find, page, permissions, press } = await show({});
  await vi.waitFor(() => expect(page.querySelector('kit-failed')).not.toBeNull());
  expect(find('mit-hjem.end-access')).toBeUndefined();
  // The consent can now be read, although it is false. The new check succeeds, so the message has
  // to go.
  permissions.next({ [GROUP]: false });
  await press('Prøv igen');
  expect(page.querySelector('kit-failed')).toBeNull();
  // Nobody presses a button this time: the page must follow the stream by itself.
  permissions.next({ [GROUP]: true });
  await vi.waitFor(() => expect(find('mit-hjem.end-access')).toBeDefined());
});
