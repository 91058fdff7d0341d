/*
 * Tests the rating modal from opening to its callback, and the delay of the thank-you modal. The
 * rating tests drive the real child components through DOM events and check the settings passed to
 * the callback.
 */
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, provideModal } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { InvestmentPreferenceKey as Key } from '../contract';
import { InvestmentModalsService } from '../shell';
import { openContent, provideInvestmentTesting } from '../testing';
import { RatingInAppModalComponent } from './rating-in-app-modal.component';
import { ThankYouModalComponent } from './thank-you-modal.component';

const showModal = vi.fn<InvestmentModalsService['showModal']>();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(),
      provideModal(),
      { provide: InvestmentModalsService, useValue: { showModal } },
    ],
  });
});
// The mock is shared by the tests, so its calls are cleared. Real timers are restored here so that
// the fake ones don't leak into another test, even after a failure.
afterEach(() => {
  showModal.mockReset();
  vi.useRealTimers();
});

describe('the rating', () => {
  // Closing without pressing a star must still report the rating as displayed, with no rating or
  // comment key.
  it('is asked for only once, whether or not the customer answers', async () => {
    const callback = vi.fn();
    const { modal } = await openContent(RatingInAppModalComponent, { callback });
    await modal.close();
    expect(callback).toHaveBeenCalledExactlyOnceWith({ [Key.appRatingDisplayed]: true });
  });

  // The second row covers an empty comment, which must be left out of the result rather than saved
  // as an empty string.
  it.each([
    ['Flere grafer', { [Key.appRatingComment]: 'Flere grafer' }],
    ['', {}],
  ])('is saved as a number from 1 to 5, with the comment "%s"', async (text, comment) => {
    // Index 3 belongs to the expected rating '4', since indexes start at 0. The `input` event is
    // needed after setting the value, because Angular forms read the text area on that event.
    const callback = vi.fn();
    const { count, modal, page, send } = await openContent(RatingInAppModalComponent, { callback });
    await send('cx3-star-rating button', 'click', 3);
    expect([count('cx3-star-rating'), count('textarea')]).toEqual([0, 1]);
    page.querySelector('textarea')!.value = text;
    await send('textarea', 'input');
    await send('form', 'submit');
    expect(modal.isClosed).toBe(true);
    expect(callback).toHaveBeenCalledExactlyOnceWith({
      [Key.appRatingDisplayed]: true,
      [Key.appRatingRating]: '4',
      ...comment,
    });
  });

  // Fake timers must be on before the component is created, as its constructor starts the timer.
  // The steps of 1999 and 1 ms check both sides of the 2000 ms limit.
  it('ends with a message that closes automatically', async () => {
    vi.useFakeTimers();
    TestBed.createComponent(ThankYouModalComponent);
    const modal = TestBed.inject(ModalRef) as FakeModalRef;
    await vi.advanceTimersByTimeAsync(1999);
    expect(modal.isClosed).toBe(false);
    await vi.advanceTimersByTimeAsync(1);
    expect(modal.isClosed).toBe(true);
  });
});
