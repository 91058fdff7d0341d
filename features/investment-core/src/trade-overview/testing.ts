/*
 * Prepares the test bed with a fake gateway and opens components in it. A test calls `setUp` first
 * and `open` afterwards, since rendering needs the configured providers. The gateway returned by
 * `setUp` is the one the components talk to, so a test can replace its answers at any time and
 * look at the requests sent so far.
 */
import type { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { KitLoadMore, ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { type InvestmentTestingOptions, provideInvestmentTesting, show, useTexts } from '../testing';
import texts from './texts/en.json';

/** Prepares a test with these answers and English texts. By default, the component is inside a modal. */
export function setUp(
  answers: Record<string, unknown>,
  options: InvestmentTestingOptions = {},
  providers: Provider[] = [provideModal()],
) {
  // Must come before the first `inject`, which fixes the providers. The given providers are last,
  // so they win over the default ones for the same token.
  TestBed.configureTestingModule({ providers: [provideInvestmentTesting(options), providers] });
  const gateway = TestBed.inject(FakeGateway);
  gateway.answers = answers;
  useTexts(texts);
  return {
    gateway,
    overlays: TestBed.inject(FakeOverlays),
    modal: TestBed.inject(ModalRef, null, { optional: true }) as FakeModalRef,
    /** All requests to this address, the oldest first. */
    asked: (request: string) => gateway.requests.filter((each) => each.request === request),
  };
}

export async function open<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const shown = await show(component, inputs);
  const { fixture, all } = shown;
  return {
    ...shown,
    async press(selector: string, index = 0) {
      all(selector)[index]!.click();
      await fixture.whenStable();
    },
    /** Simulates that the customer scrolls to the end of the list. */
    async scrollToEnd() {
      // The element is missing when there are no further pages. Tests rely on the error below to
      // prove that a list has ended.
      const more = fixture.debugElement.query(By.directive(KitLoadMore))?.componentInstance as KitLoadMore | undefined;
      if (!more) throw new Error('The list is complete.');
      // Waits until the component calls `complete`, so a component that forgets this makes the
      // test run into its timeout.
      const complete = new Promise<void>((done) => more.loadOnDemand.emit({ complete: () => done() }));
      await complete;
      await fixture.whenStable();
    },
  };
}
