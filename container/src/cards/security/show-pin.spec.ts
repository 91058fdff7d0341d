import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { TimingLoggingService } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { provideMicro } from '../../accounts';
import { ENVIRONMENT } from '../../core/contract';
import { PinService } from '../data/card-services';
import { ShowPinActions as actions, ShowPinSelectors } from './contract';
import { PinEncryptionService } from './pin/pin-encryption.service';
import { ShowPinButtonComponent } from './show-pin-button.component';
import { ShowPinEffects } from './show-pin.effects';
import { ShowPinModalComponent } from './show-pin-modal.component';
import { showPinReducer } from './show-pin.reducer';

/** The bank's answers, one after the other, as the test gives them. */
let prepared: Subject<{ vppPinId: string }>[];
let pins: Subject<{ encryptedPin: string }>[];
let keys: number;

beforeEach(() => {
  vi.useFakeTimers();
  [prepared, pins, keys] = [[], [], 0];
  const ask = <T>(answers: Subject<T>[]) => answers[answers.push(new Subject<T>()) - 1];
  const getPin = vi.fn(() => ask(pins));
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideModal(),
      provideTranslateService(),
      provideStore(),
      provideMicro({ slices: { paymentCardPin: showPinReducer } }),
      provideEffects(ShowPinEffects),
      { provide: ENVIRONMENT, useValue: { stubbedLogin: false } },
      { provide: TimingLoggingService, useValue: { startTimer: vi.fn(), stopTimer: vi.fn() } },
      { provide: PinService, useValue: { preparePin: vi.fn(() => ask(prepared)), getPin } },
      {
        provide: PinEncryptionService,
        useValue: {
          createTransportKeys: () => ({ transportKey: `key ${++keys}`, encryptedTransportKey: `sealed ${keys}` }),
          decryptPin: (encrypted: string) => {
            if (encrypted === 'noise') throw new Error('Not a PIN block');
            return encrypted.replace('encrypted ', '');
          },
        },
      },
    ],
  });
});
afterEach(() => vi.useRealTimers());

const store = () => TestBed.inject(Store);
const read = <T>(selector: (state: object) => T): T => store().selectSignal(selector)();

function answerAll(encryptedPin: string): void {
  prepared.at(-1)!.next({ vppPinId: 'id' });
  pins.at(-1)!.next({ encryptedPin });
}

async function openDrawer(encryptedPin = 'encrypted 4817') {
  const fixture = TestBed.createComponent(ShowPinModalComponent);
  fixture.componentRef.setInput('cardId', 'A');
  store().dispatch(actions.preparePin({ cardId: 'A' }));
  answerAll(encryptedPin);
  fixture.detectChanges();
  const page = fixture.nativeElement as HTMLElement;
  return {
    page,
    do(event: string) {
      page.querySelector('[data-testid=hold]')!.dispatchEvent(new Event(event));
      fixture.detectChanges();
    },
    wait(milliseconds: number) {
      vi.advanceTimersByTime(milliseconds);
      fixture.detectChanges();
    },
    /** Whether the display is turned, and what is on its other side. */
    display: () => [
      !!page.querySelector('.is-turned'),
      page.querySelector('[data-testid=pin]')?.getAttribute('aria-label'),
    ],
  };
}

it('shows the PIN as long as the button is held, and a second after a tap', async () => {
  const drawer = await openDrawer();
  expect(drawer.display()).toEqual([false, undefined]);
  drawer.do('pointerdown');
  drawer.wait(3000);
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
  drawer.do('pointerup');
  drawer.wait(0);
  expect(drawer.display()).toEqual([false, '4 8 1 7']);
  drawer.wait(500);
  expect(drawer.display()).toEqual([false, undefined]);

  drawer.do('pointerdown');
  drawer.wait(100);
  drawer.do('pointerup');
  drawer.do('pointerleave'); // as after each touch
  drawer.wait(999);
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
  drawer.wait(1);
  expect(drawer.display()).toEqual([false, '4 8 1 7']);
  drawer.do('pointerdown'); // again, before the digits are gone
  drawer.wait(2000);
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
});

it.each(['pointerleave', 'pointercancel', 'blur'])('hides the PIN at once on "%s"', async (event) => {
  const drawer = await openDrawer();
  drawer.do('pointerdown');
  drawer.do(event);
  drawer.wait(0);
  expect(drawer.display()).toEqual([false, '4 8 1 7']);
  drawer.wait(500);
  expect(drawer.display()).toEqual([false, undefined]);
});

it('hides the PIN when the customer turns to something else, also after a tap', async () => {
  const drawer = await openDrawer();
  drawer.do('pointerdown');
  drawer.do('pointerup');
  document.dispatchEvent(new Event('visibilitychange'));
  drawer.wait(500);
  expect(drawer.display()).toEqual([false, undefined]);
});

it('shows an error in place of noise, and of what the bank could not give', async () => {
  const drawer = await openDrawer('noise');
  drawer.do('pointerdown');
  expect(drawer.page.querySelector('tmq-error-display')?.textContent).toContain('error.general.title');
  expect(drawer.page.querySelector('[data-testid=hold]')).toBeNull();

  const tryAgain = () => {
    drawer.page.querySelector<HTMLElement>('tmq-error-display button')!.click();
    drawer.wait(0);
  };
  tryAgain();
  prepared.at(-1)!.error({ status: 500 });
  drawer.wait(0);
  tryAgain();
  answerAll('encrypted 4817');
  drawer.wait(0);
  drawer.do('pointerdown');
  expect(drawer.display()).toEqual([true, '4 8 1 7']);
});

it('never gives a card the PIN of the one before, and keeps nothing after the drawer', async () => {
  TestBed.inject(ShowPinEffects);
  store().dispatch(actions.preparePin({ cardId: 'A' }));
  store().dispatch(actions.preparePin({ cardId: 'A' }));
  expect(prepared).toHaveLength(1);
  prepared[0].next({ vppPinId: 'of A' });
  store().dispatch(actions.clearOnClose());
  pins[0].next({ encryptedPin: 'encrypted 1111' });
  expect(read(ShowPinSelectors.getEncryptedPin)).toBeNull();

  store().dispatch(actions.preparePin({ cardId: 'B' }));
  answerAll('encrypted 2222');
  expect(TestBed.inject(PinService).getPin).toHaveBeenLastCalledWith('sealed 2', 'id');
  expect([ShowPinSelectors.getEncryptedPin, ShowPinSelectors.getTransportKey].map(read)).toEqual([
    'encrypted 2222',
    'key 2',
  ]);
  store().dispatch(actions.clearOnClose());
  expect(TestBed.inject(Store).selectSignal((state) => state)()).toMatchObject({
    micro: { paymentCardPin: { cardId: null, vppPinId: null, transportKey: null, encryptedPin: null } },
  });
});

it('opens the drawer of its card, and forgets everything when that closes', async () => {
  const fixture = TestBed.createComponent(ShowPinButtonComponent);
  fixture.componentRef.setInput('cardId', 'A');
  fixture.detectChanges();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('kit-item')!.click();
  const [drawer] = TestBed.inject(FakeOverlays).modals;
  expect(drawer.config).toMatchObject({ flavor: 'drawer', componentProps: { cardId: 'A' } });
  expect(read(ShowPinSelectors.getIsPinLoading)).toBe(true);
  await drawer.ref.close();
  expect(read(ShowPinSelectors.getPaymentCardId)).toBeNull();
});
