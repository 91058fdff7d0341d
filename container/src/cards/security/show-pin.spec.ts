/*
 * Tests the PIN drawer from the button to the store, with the real reducer, effects and
 * components. The gateway, the overlays and the encryption are replaced: requests are answered by
 * hand, and the fake encryption uses readable texts instead of ciphertext. Time is faked as well,
 * so the tests step through taps, holds and turns to the millisecond. Most drawer tests begin with
 * openDrawer(), which loads a PIN before the first rendering.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { FeatureTogglingService, TimingLoggingService } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { provideMicro } from '../../accounts';
import { ENVIRONMENT } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { ShowPinActions as actions, ShowPinSelectors } from './contract';
import { PinEncryptionService } from './pin/pin-encryption.service';
import { ShowPinButtonComponent } from './show-pin-button.component';
import { ShowPinEffects } from './show-pin.effects';
import { ShowPinModalComponent } from './show-pin-modal.component';
import { showPinReducer } from './show-pin.reducer';

const BASE = 'cvx/micro/paymentcards';
const GET_PIN = `${BASE}/getpreparedpin`;

let gateway: HttpTestingController;

beforeEach(() => {
  // Also fakes Date.now(), with which the modal measures how long the button was held.
  vi.useFakeTimers();
  let keys = 0;
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideModal(),
      provideTranslateService(),
      provideStore(),
      provideMicro({ slices: { paymentCardPin: showPinReducer } }),
      provideEffects(ShowPinEffects),
      { provide: ENVIRONMENT, useValue: { stubbedLogin: false } },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(false) } },
      { provide: TimingLoggingService, useValue: { startTimer: vi.fn(), stopTimer: vi.fn() } },
      {
        provide: PinEncryptionService,
        useValue: {
          // The first property raises the counter and the second reads it, so both carry the same
          // number: 'key 1' goes with 'sealed 1'. The numbers also show how many keys a test has
          // created.
          createTransportKeys: () => ({ transportKey: `key ${++keys}`, encryptedTransportKey: `sealed ${keys}` }),
          decryptPin: (encrypted: string, key: string) => {
            if (encrypted === 'noise') throw new Error('Not a PIN block');
            // With the wrong key the prefix doesn't match and stays in the text, so a mixed-up key
            // would show in the display.
            return encrypted.replace(`encrypted by ${key}: `, '');
          },
        },
      },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
});
afterEach(() => vi.useRealTimers());

const store = () => TestBed.inject(Store);
const read = <T>(selector: (state: object) => T): T => store().selectSignal(selector)();

/**
 * expectOne fails unless exactly one such request is open, so this also proves that repeated
 * requests were ignored.
 */
const prepare = (cardId: string) => gateway.expectOne(`${BASE}/${cardId}/preparepin`);

/** Answers both requests for a PIN, and returns the body that the bank received. */
function answerAll(cardId: string, encryptedPin: string): unknown {
  prepare(cardId).flush({ vppPinId: `id of ${cardId}` });
  // This request exists only after the first one has been answered, because the effects send it in
  // response. The order of the two can't be swapped.
  const pin = gateway.expectOne(GET_PIN);
  pin.flush({ encryptedPin });
  return pin.request.body;
}

async function openDrawer(encryptedPin = 'encrypted by key 1: 4817') {
  const fixture = TestBed.createComponent(ShowPinModalComponent);
  fixture.componentRef.setInput('cardId', 'A');
  // Stands in for the button component, which dispatches this action when it opens the drawer.
  store().dispatch(actions.preparePin({ cardId: 'A' }));
  answerAll('A', encryptedPin);
  fixture.detectChanges();
  const page = fixture.nativeElement as HTMLElement;
  return {
    page,
    do(event: string) {
      page.querySelector('[data-testid=hold]')!.dispatchEvent(new Event(event));
      fixture.detectChanges();
    },
    wait(milliseconds: number) {
      // Waiting 0 ms still matters: it runs timers that are due at once, such as the one that
      // hides the PIN after a long press.
      vi.advanceTimersByTime(milliseconds);
      fixture.detectChanges();
    },
    /** Whether the display is turned, and which PIN is on its back. */
    display: () => [
      !!page.querySelector('.is-turned'),
      page.querySelector('[data-testid=pin]')?.getAttribute('aria-label'),
    ],
  };
}

it('shows the PIN while the button is held, and for a second after a tap', async () => {
  const drawer = await openDrawer();
  expect(drawer.display()).toEqual([false, undefined]);
  drawer.do('pointerdown');
  drawer.wait(3000);
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
  drawer.do('pointerup');
  // The display has turned back, but its digits remain until the 500 ms of the turn have passed.
  drawer.wait(0);
  expect(drawer.display()).toEqual([false, '4 8 1 7']);
  drawer.wait(500);
  expect(drawer.display()).toEqual([false, undefined]);

  drawer.do('pointerdown');
  drawer.wait(100);
  drawer.do('pointerup');
  drawer.do('pointerleave'); // browsers send this after each touch
  // One millisecond before the end of the second after the tap. The PIN is still visible, so
  // pointerleave has not cut the time short.
  drawer.wait(999);
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
  drawer.wait(1);
  expect(drawer.display()).toEqual([false, '4 8 1 7']);
  drawer.do('pointerdown'); // pressed again before the digits are removed
  // Far longer than the 500 ms after which the digits would have gone, which proves that the new
  // press has cancelled their removal.
  drawer.wait(2000);
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
});

it.each(['pointerleave', 'pointercancel', 'blur'])('hides the PIN at once on "%s"', async (event) => {
  const drawer = await openDrawer();
  drawer.do('pointerdown');
  drawer.do(event);
  // The PIN was held for less than 500 ms, which would count as a tap on release; these events
  // hide it without granting the extra second.
  drawer.wait(0);
  expect(drawer.display()).toEqual([false, '4 8 1 7']);
  drawer.wait(500);
  expect(drawer.display()).toEqual([false, undefined]);
});

it('hides the PIN when the customer switches to another window, also after a tap', async () => {
  const drawer = await openDrawer();
  drawer.do('pointerdown');
  drawer.do('pointerup');
  document.dispatchEvent(new Event('visibilitychange'));
  // Enough only if the event ends the second after the tap early; otherwise hiding and turning
  // would take 1500 ms.
  drawer.wait(500);
  expect(drawer.display()).toEqual([false, undefined]);
});

it('shows an error instead of random digits, and when the bank sends no PIN', async () => {
  // The fake encryption throws on this text, as if the decrypted block made no sense. Loading
  // succeeds, and the error appears only on pressing.
  const drawer = await openDrawer('noise');
  drawer.do('pointerdown');
  expect(drawer.page.querySelector('tmq-error-display')?.textContent).toContain('error.general.title');
  expect(drawer.page.querySelector('[data-testid=hold]')).toBeNull();

  const tryAgain = () => {
    drawer.page.querySelector<HTMLElement>('tmq-error-display button')!.click();
    drawer.wait(0);
  };
  tryAgain();
  // The first new attempt fails before a transport key is created, so the counter stays at 1.
  prepare('A').flush(null, { status: 500, statusText: '' });
  drawer.wait(0);
  tryAgain();
  // Key 2 belongs to the second attempt, as the failed one used none.
  answerAll('A', 'encrypted by key 2: 4817');
  drawer.wait(0);
  drawer.do('pointerdown');
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
});

it('never shows the PIN of the previous card, and keeps nothing after the modal closes', async () => {
  TestBed.inject(ShowPinEffects);
  store().dispatch(actions.preparePin({ cardId: 'A' }));
  // Ignored, because the request for the same card is still running.
  store().dispatch(actions.preparePin({ cardId: 'A' }));
  prepare('A').flush({ vppPinId: 'id of A' });
  store().dispatch(actions.clearOnClose());
  // The request for the PIN had already been sent when the modal closed, so it has to be cancelled
  // rather than never made.
  expect(gateway.expectOne(GET_PIN).cancelled).toBe(true);

  store().dispatch(actions.preparePin({ cardId: 'B' }));
  // Card A has used up key 1. The body must combine the new key with the id of B, with nothing
  // left over from A.
  expect(answerAll('B', 'encrypted 2222')).toEqual({ encryptedTransportKey: 'sealed 2', vppPinId: 'id of B' });
  expect([ShowPinSelectors.getEncryptedPin, ShowPinSelectors.getTransportKey].map(read)).toEqual([
    'encrypted 2222',
    'key 2',
  ]);
  store().dispatch(actions.clearOnClose());
  // Looks at the state itself rather than through selectors, so that data which a selector might
  // hold back would be noticed.
  expect(TestBed.inject(Store).selectSignal((state) => state)()).toMatchObject({
    micro: { paymentCardPin: { cardId: null, vppPinId: null, transportKey: null, encryptedPin: null } },
  });
});

it('opens the modal of its card, and removes all data when it closes', async () => {
  const fixture = TestBed.createComponent(ShowPinButtonComponent);
  fixture.componentRef.setInput('cardId', 'A');
  fixture.detectChanges();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('kit-item')!.click();
  const [drawer] = TestBed.inject(FakeOverlays).modals;
  expect(drawer.config).toMatchObject({ flavor: 'drawer', componentProps: { cardId: 'A' } });
  // Opening the drawer has already started the loading, without a further action from the modal.
  expect(read(ShowPinSelectors.getIsPinLoading)).toBe(true);
  // Closing resolves the promise on which the button component waits before it clears the store.
  await drawer.ref.close();
  expect(read(ShowPinSelectors.getPaymentCardId)).toBeNull();
});
