/*
 * Tests the rating from the customer's taps to the request body. The `open` helper renders the
 * component with a mock configuration and returns functions that click, type, move the fake clock
 * and read the sent bodies. The last test calls the service instead and looks at the modals that
 * the fake overlays recorded. After an action on the component a test must call `wait`, directly
 * or through `click`, because it runs the due timers and then updates the page.
 */
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { appRatingMock } from '../../mock/records/app-rating';
import { provideProfilingTesting } from '../../testing';
import { AppRatingComponent } from './app-rating.component';
import type { AppRatingProps } from './app-rating-config';
import { AppRatingService } from './app-rating.service';

const flow = { flowId: 'flow-1', pageUserLeftOn: 'receipt' };

beforeEach(() => {
  // `debounceTime` of RxJS sets its timer with `setInterval` and compares times from `Date`, so
  // both must follow the same fake clock. Functions that aren't listed, such as `queueMicrotask`,
  // stay real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  TestBed.configureTestingModule({ providers: [provideProfilingTesting(), provideModal()] });
});
afterEach(() => vi.useRealTimers());

async function open(config: Partial<AppRatingProps> = {}) {
  const fixture = TestBed.createComponent(AppRatingComponent);
  // Later spreads win. A test replaces a whole top-level setting this way; nested objects aren't
  // merged with those of the mock.
  fixture.componentRef.setInput('config', { ...appRatingMock, ...flow, ...config });
  const page = fixture.nativeElement as HTMLElement;
  const wait = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    fixture.detectChanges();
  };
  await wait(0);
  return {
    page,
    wait,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    async click(id: string, ms = 0) {
      page.querySelector<HTMLElement>(`#${id}`)!.click();
      await wait(ms);
    },
    // Setting `value` from a script fires no event, so a test in which the comment should count
    // must dispatch `change` on the returned field.
    type(text: string) {
      const field = page.querySelector<HTMLTextAreaElement>('#general-feedback')!;
      field.value = text;
      return field;
    },
    sent: () => TestBed.inject(FakeGateway).requests.map(({ body }) => body),
  };
}

test('the last of several quick taps counts, and the rating is sent once', async () => {
  const { page, wait, click, type, sent, modal } = await open();
  await click('star-2', 50);
  await click('star-4', 50);
  // The first tap's quiet period would end now, at 100 ms, but the second tap at 50 ms restarted
  // it. The rating is due at 150 ms, so the stars must still be shown.
  expect(page.querySelector('tmq-oip-star-rating')).not.toBeNull();
  await wait(50);
  await click('share-no');
  type('Kortere, tak').dispatchEvent(new Event('change'));
  await click('submit-rating');
  expect(page.textContent.trim()).toBe('Tak for din hjælp');
  expect(modal.isClosed).toBe(false);
  await wait(1500);
  expect(modal.isClosed).toBe(true);
  expect(sent()).toEqual([{ starRating: 4, shareWithBank: false, generalFeedback: 'Kortere, tak', ...flow }]);
});

test('closing the modal sends the answers so far', async () => {
  const { modal, wait, sent } = await open();
  await modal.close();
  await wait(0);
  expect(sent()).toEqual([flow]);
});

test("the question about sharing is left out if the bank doesn't want it", async () => {
  const { click, page, type, modal, wait, sent } = await open({ shareWithBankConfiguration: { display: false } });
  await click('star-5', 100);
  expect(page.querySelector('tmq-oip-general-feedback')).not.toBeNull();
  // Without a `change` event the component doesn't emit this text, so the body below has no
  // `generalFeedback`.
  type('Ikke forladt endnu');
  await modal.close();
  await wait(0);
  expect(sent()).toEqual([{ starRating: 5, ...flow }]);
});

test('the modal opens only if the gateway sends a configuration', async () => {
  vi.useRealTimers();
  const { answers } = TestBed.inject(FakeGateway);
  const { modals } = TestBed.inject(FakeOverlays);
  const service = TestBed.inject(AppRatingService);
  const address = 'GET cvx/investment-profiling/app-rating/configuration';
  await service.ask('flow-1');
  answers[address] = new Response(null, { status: 204 });
  await service.ask('flow-1');
  // The test set no answer for the first call, and the second got a 204 without a body. `ask`
  // resolves both times, because it returns early without a configuration and swallows errors.
  expect(modals).toHaveLength(0);

  answers[address] = appRatingMock;
  await service.ask(flow.flowId, flow.pageUserLeftOn);
  expect(modals[0].config).toMatchObject({
    componentProps: { config: { ...appRatingMock, ...flow } },
    cssClass: 'modal-dark-mode',
  });
});
