/*
 * Checks the worked examples of the return, the completeness of the translation keys, the link in
 * the information modal and the course of the onboarding tour. The first two call functions and
 * read tables directly, while the others open a component and send it DOM events. They share one
 * mock of the modal service, which is provided anew before each test and reset after it.
 */
import { TestBed } from '@angular/core/testing';
import { provideModal } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { InvestmentModalsService } from '../shell';
import { openContent, provideInvestmentTesting } from '../testing';
import { InfoTextModalComponent } from './info-text-modal.component';
import { informationModal, informationTexts } from './information-texts';
import { ReturnOnInvestmentOnboardingModalComponent } from './return-on-investment-onboarding-modal.component';
import daTexts from './texts/da.json';
import enTexts from './texts/en.json';
import { exampleOf } from './time-weighted-return-info.component';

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
afterEach(() => {
  // The mock outlives a single test. Without the reset, calls from an earlier test would count in
  // the check for exactly one call.
  showModal.mockReset();
  vi.useRealTimers();
});

describe('the return', () => {
  it('has the same percentage for any invested amount, but another result in kroner', () => {
    // 10% of 10,000 is 1000 and -2% of 10,000 is -200, together 800.
    expect(exampleOf(10_000)).toMatchObject({
      positiveReturnAmount: 1000,
      negativeReturnAmount: -200,
      weightedReturnPercentage: 7.8,
      weightedReturnAmount: 800,
    });
    // Now the -2% applies to 110,000, which is -2200. The sum is a loss of 1200 although the
    // percentage is still 7.8.
    expect(exampleOf(110_000)).toMatchObject({
      positiveReturnAmount: 1000,
      negativeReturnAmount: -2200,
      weightedReturnPercentage: 7.8,
      weightedReturnAmount: -1200,
    });
  });

  it('has an explanation in both languages for each linked text', () => {
    // The parts of a list lie two arrays deep, in the list and in its item, hence flat(2).
    // Paragraphs aren't nested and pass through unchanged.
    const keys = Object.values(informationTexts).flatMap(({ title, blocks }) => [
      title,
      ...[...blocks].flat(2).map(({ key }) => key),
    ]);
    // Compares the list of absent keys with an empty one, so that a failure names them.
    for (const texts of [daTexts, enTexts]) expect(keys.filter((key) => !(key in texts))).toEqual([]);
    expect(Object.values(informationModal).filter((key) => !informationTexts[key!])).toEqual([]);
  });

  it('has a link to the examples', async () => {
    const { send } = await openContent(InfoTextModalComponent, { key: 'TEXT_CHART_RETURN' });
    await send('.kit-link', 'click');
    expect(showModal).toHaveBeenCalledExactlyOnceWith('TIME_WAITED_RETURN_ON_INVESTMENT');
  });

  it('has one video for each step', async () => {
    const step = (title: string) => ({ title, texts: '', srcMobile: `/${title}-mobile`, srcWeb: `/${title}-web` });
    const { count, modal, page, send, textOf } = await openContent(ReturnOnInvestmentOnboardingModalComponent, {
      steps: [step('one'), step('two')],
    });
    const isLoading = () => count('video.is-loading') === 1;
    expect([textOf('h2'), page.querySelector('video')!.getAttribute('src'), isLoading()]).toEqual([
      ['one'],
      '/one-web',
      true,
    ]);
    await send('video', 'canplay');
    expect(isLoading()).toBe(false);
    // A failed film takes the overlay with it, but the heading must stay.
    await send('video', 'error');
    expect([textOf('h2'), count('video, kit-loading-overlay')]).toEqual([['one'], 0]);
    await send('kit-footer button', 'click');
    // The second step has its video back, because the new step clears the failure of the first.
    await send('video', 'loadstart');
    expect([textOf('h2'), isLoading()]).toEqual([['two'], true]);
    // The same selector now finds the exit button, since the second step is the last.
    await send('kit-footer button', 'click');
    expect(modal.isClosed).toBe(true);
  });
});
