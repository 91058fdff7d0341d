/*
 * Tests the reading of payment slips and the control of the camera. The first part calls
 * `GiroService` directly with recognised texts. The second runs the real effects, reducers and
 * scanner service in a store, with a fake plugin, platform and error handler, and then looks at
 * the recorded actions and at the fake camera. Time is faked there too, so each test must move it
 * on before promises and delays show their effect.
 */
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { routerNavigatedAction } from '@ngrx/router-store';
import { type Action, provideStore, Store } from '@ngrx/store';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { provideMicro } from '../../accounts';
import { GlobalErrorHandler, SHARED_PLUGINS } from '../../core';
import { AppStateActions } from '../../core/contract';
import { CameraPermissionRequester } from './camera-permission-requester';
import { GiroService } from './giro.service';
import { PayBillScannerEffects } from './pay-bill-scanner.effects';
import { payBillSlices } from './pay-bill.reducers';
import * as scanner from './scanner.contract';

/**
 * The spaces are deliberate: recognised text may contain them, and `SLIP` shows the same numbers
 * without them.
 */
const CODE_LINE = '+71< 000000000000018+1234 5678<';
const SLIP = { type: '71', paymentId: '000000000000018', accountId: '12345678' };

describe('a payment slip', () => {
  const giro = new GiroService();

  // Each row holds a name, the recognised text and the expected slip, where null means that no
  // slip was found. The refused rows mostly differ from a valid line in one respect, such as a
  // final 17 instead of 18 in the payment id.
  test.each([
    ['with spaces and line breaks', `Faktura\n+71< 000000000000018+1234\n5678<`, SLIP],
    ['without a payment id', '+73<+12345678<', { type: '73', paymentId: '', accountId: '12345678' }],
    ['with a short creditor number', '+01<+1234567<', { type: '01', paymentId: '', accountId: '1234567' }],
    ['with a creditor of nine digits', '+71<000000000000018+123456789<', null],
    ['with a creditor of six digits', '+71<000000000000018+123456<', null],
    ['with a payment id of seventeen digits', '+04<00000000000000018+12345678<', null],
    ['with a wrong check digit', '+71<000000000000017+12345678<', null],
    ['whose payment id is missing', '+71<+12345678<', null],
    ['with a payment id that its type must not have', '+01<000000000000018+12345678<', null],
    ['of an unknown type', '+99<000000000000018+12345678<', null],
    ['that is another text', 'Faktura 2041', null],
    ['without a text', undefined, null],
  ])('%s', (_what, result, slip) => {
    expect(giro.recGiro({ result })).toEqual(slip);
  });

  test('a check digit', () => {
    // The numbers follow the Luhn rule, which doubles every second digit from the right: 18 gives
    // 8 + 2 = 10, which 10 divides, and 17 gives 7 + 2 = 9. Leading zeros add nothing, so the
    // padded number is right as well.
    const right = ['18', '79927398713', '000000000000018'].map((digits) => giro.modulusCheck(digits, 10));
    const wrong = ['17', '79927398710'].map((digits) => giro.modulusCheck(digits, 10));
    expect([...right, ...wrong]).toEqual([true, true, true, false, false]);
  });

  test('sorts blocks of text by their position in the picture', () => {
    // The blocks come in the wrong order: the end of the line lies at x 40 and its beginning at x
    // 10. Sorting must swap them before the texts are joined.
    const blocks = giro.getBlockWithTextAndPosition({
      blocks: { blocktext: ['18+1234 5678<', '+71< 0000'], blockframe: [{ x: 40 }, { x: 10 }] },
    });
    const sorted = giro.sortBlocksByHorizontalPosition(blocks);
    expect(giro.getBlockTextWithoutSpacing(sorted)).toBe('+71<000018+12345678<');
  });
});

describe('the camera', () => {
  const config = { x: '0', y: '80' } as scanner.ScannerConfig;
  // The names for which the fake `Platform` answers yes.
  const on = new Set<string>();
  const handleError = vi.fn();
  // `isOn` is the state of the camera itself, apart from the flag in the store. Tests can
  // therefore tell whether the plugin was really called and not just an action dispatched.
  const camera = {
    isOn: false,
    startCamera: vi.fn(async () => (camera.isOn = true)),
    stopCamera: vi.fn(async () => void (camera.isOn = false)),
    changePosition: vi.fn(async () => ''),
    isActive: vi.fn(async () => ({ cameraIsActive: camera.isOn })),
    takeImage: vi.fn(async () => ({ result: '' })),
    requestPermissionsCustom: vi.fn(async () => ({ permissions: 1 })),
  };
  let dispatched: Action[];
  let store: Store;

  // Without names it starts the app as in a browser. The names must be in `on` before the injector
  // creates the scanner service, which asks for 'hybrid' just once.
  function start(...platforms: string[]) {
    on.clear();
    platforms.forEach((each) => on.add(each));
    dispatched = [];
    TestBed.configureTestingModule({
      providers: [
        provideStore({
          // A reducer sees every action, including those that effects dispatch, so it serves as a
          // recorder here. It returns its state unchanged.
          record: (state = null, action: Action) => {
            dispatched.push(action);
            return state;
          },
        }),
        provideMicro({ slices: payBillSlices }),
        provideEffects(PayBillScannerEffects),
        { provide: SHARED_PLUGINS, useValue: { CameraPreview: camera } },
        { provide: Platform, useValue: { is: (name: string) => on.has(name) } },
        { provide: GlobalErrorHandler, useValue: { handleError } },
      ],
    });
    store = TestBed.inject(Store);
  }
  // Advancing by 0 ms lets the fake camera's promises settle after each action. Without that, a
  // scan right after `activate` would find the flag still false and be refused.
  const dispatch = async (...actions: Action[]) => {
    for (const action of actions) {
      store.dispatch(action);
      await vi.advanceTimersByTimeAsync(0);
    }
  };
  const count = ({ type }: Action) => dispatched.filter((action) => action.type === type).length;
  const activate = scanner.payBillScannerActivate({ config });

  beforeEach(() => {
    vi.useFakeTimers();
    // Forgets the recorded calls but keeps the fake functions' behaviour. `isOn` is a plain field
    // and must be reset by hand.
    vi.clearAllMocks();
    camera.isOn = false;
  });
  afterEach(() => void vi.useRealTimers());

  test('takes pictures until one shows a slip', async () => {
    start('hybrid', 'ios');
    // 'Faktura' holds no slip, so the effect dispatches another scan, and the second picture ends
    // it: two pictures in all.
    camera.takeImage.mockResolvedValueOnce({ result: 'Faktura' }).mockResolvedValueOnce({ result: CODE_LINE });
    await dispatch(activate, scanner.payBillScannerScan());
    expect(camera.takeImage).toHaveBeenCalledTimes(2);
    expect(dispatched).toContainEqual(scanner.payBillScannerScanSuccess({ result: SLIP }));
    // A successful scan leaves the camera on, so starting it again must be refused without a
    // second call of the plugin.
    await dispatch(activate);
    expect(camera.startCamera).toHaveBeenCalledExactlyOnceWith(config);
    expect(dispatched.at(-1)).toEqual(
      scanner.payBillScannerActivateError({ error: new Error('Scanner is already active!') }),
    );
  });

  test('closes shortly after a picture has failed', async () => {
    start('hybrid', 'ios');
    camera.takeImage.mockRejectedValueOnce(new Error('Dark'));
    await dispatch(activate, scanner.payBillScannerScan());
    // The failure has arrived, but the delay of 500 ms is still running. The 5000 ms further down
    // show that no second close follows.
    expect(camera.isOn).toBe(true);
    await vi.advanceTimersByTimeAsync(500);
    expect(camera.isOn).toBe(false);
    await vi.advanceTimersByTimeAsync(5000);
    expect(count(scanner.payBillScannerClose)).toBe(1);
  });

  test('stays open if it was started again meanwhile', async () => {
    start('hybrid', 'ios');
    // Keeps the `reject` of the pending picture, so that the test decides when it fails.
    let fail = (_error: Error) => {};
    camera.takeImage.mockImplementationOnce(() => new Promise((_, reject) => (fail = reject)));
    await dispatch(activate, scanner.payBillScannerScan(), scanner.payBillScannerClose());
    fail(new Error('Camera is off'));
    // The camera was closed before, so this start is accepted and makes `scan$` drop the old
    // picture. Its failure then no longer leads to a close after 500 ms.
    await dispatch(activate);
    await vi.advanceTimersByTimeAsync(500);
    expect(camera.isOn).toBe(true);
  });

  // The router's action can do with an empty payload, because the effect reads nothing but its
  // type.
  test.each([
    ['the page is left', routerNavigatedAction({} as Parameters<typeof routerNavigatedAction>[0])],
    ['the session is about to time out', AppStateActions.showTimeoutCountdown()],
    ['the app goes to the background', AppStateActions.suspend()],
  ])('closes when %s', async (_when, action) => {
    start('hybrid', 'ios');
    // With the camera off, the plugin answers false and no close may follow. The second round
    // starts the camera first and expects exactly one.
    await dispatch(action);
    expect(count(scanner.payBillScannerClose)).toBe(0);
    await dispatch(activate, action);
    expect(camera.isOn).toBe(false);
    expect(count(scanner.payBillScannerClose)).toBe(1);
  });

  test("moves its picture only on some phones, and doesn't show the customer a failure", async () => {
    start('hybrid', 'ios');
    const move = scanner.payBillScannerChangePosition({ config });
    // The camera isn't on yet, so the service refuses. The failure goes to the error handler with
    // `showNotification: false`.
    await dispatch(move);
    expect(camera.changePosition).not.toHaveBeenCalled();
    expect(handleError).toHaveBeenCalledExactlyOnceWith(
      new Error('Scanner is not active!'),
      expect.objectContaining({ showNotification: false }),
    );
    await dispatch(activate, move);
    expect(camera.changePosition).toHaveBeenCalledExactlyOnceWith(config);

    // The service remembers its platform, so Android needs a new injector. The new store's flag is
    // false again, which lets `activate` pass.
    TestBed.resetTestingModule();
    start('hybrid', 'android');
    await dispatch(activate, move);
    // The calls aren't cleared in between: the one counted here is from the iPhone, so Android
    // added none.
    expect(camera.changePosition).toHaveBeenCalledOnce();
  });

  test('does not exist in a browser', async () => {
    // No platform name is set, so the service refuses before it reaches the plugin.
    start();
    await dispatch(activate);
    expect(count(scanner.payBillScannerActivateError)).toBe(1);
    expect(camera.startCamera).not.toHaveBeenCalled();
  });

  test('asks the customer for permission first', async () => {
    start('hybrid', 'ios');
    const requester = TestBed.inject(CameraPermissionRequester);
    const states: string[] = [];
    requester.requestPermissions().subscribe((state) => states.push(state));
    await vi.advanceTimersByTimeAsync(0);
    expect(states).toEqual(['granted']);
    // Code 1 was covered above by the fake's answer. An unknown code such as 7, or none, must
    // count as rejected and never as granted.
    expect([0, 2, 3, 7, undefined].map((code) => requester.mapPermission(code))).toEqual([
      'denied',
      'prompt',
      'rejected',
      'rejected',
      'rejected',
    ]);
  });
});
