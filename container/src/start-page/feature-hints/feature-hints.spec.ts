/*
 * Tests the hints from the HTTP requests through effects and reducer to what the selector, the
 * testers' modal and the hint on the screen show. Each test gets a new store with the real reducer
 * and effects, a fake HTTP backend and a toggle that the test can switch. Requests stay open until
 * a test flushes them, which lets the tests check what happens while one is still running.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { FEATURE_TOGGLING_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { provideGatewayTesting } from '../../core/testing';
import { OAuthActions } from '../../session/contract';
import { FeatureHintActions, FeatureHintId, featureHintsKey, selectFeatureHint } from '../contract';
import { FeatureHintComponent } from './feature-hint.component';
import { FeatureHintsTestModalComponent } from './feature-hints-test-modal.component';
import { FeatureHintEffects, featureHintsReducer } from './feature-hints.store';

const HINTS = 'cvx/general/featurehints';
const { RotateDevice, SwipeToBalanced } = FeatureHintId;
const due = { showFeatureHint: true, featureHintComplete: false, featurePageShown: false };
/**
 * Equals the reducer's initial entry as well, so it also stands for a hint that the customer's
 * list lacks.
 */
const seen = { ...due, showFeatureHint: false };

/**
 * Filled by the extra reducer called record, which notes the type of each action and returns its
 * state unchanged.
 */
let actions: string[];
let clearAll: BehaviorSubject<boolean>;
let http: HttpTestingController;
let store: Store;
beforeEach(() => {
  actions = [];
  // Starts as true, so that the tests also cover a toggle that is already on at the start: this
  // first value must not reset anything.
  clearAll = new BehaviorSubject(true);
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideModal(),
      provideRouter([{ path: '**', children: [] }]),
      provideTranslateService(),
      provideStore({ record: (state = 0, { type }: Action) => (actions.push(type), state) }),
      provideState(featureHintsKey, featureHintsReducer),
      provideEffects(FeatureHintEffects),
      { provide: FEATURE_TOGGLING_STRATEGY, useValue: { isFeatureEnabled: () => clearAll } },
    ],
  });
  // The first inject creates the injector and with it the store and the effects, so the providers
  // must be complete before this line.
  http = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
});
/**
 * Reads the signal at once, so each call gives the state of that moment.
 */
const hint = (id: string) => store.selectSignal(selectFeatureHint(id))();
const load = async (answer: object | null) => {
  store.dispatch(OAuthActions.authenticatedRouteInit());
  // The effect puts the first request off with delay(0), so it isn't there yet right after the
  // dispatch. waitFor repeats expectOne until it finds the request.
  (await vi.waitFor(() => http.expectOne(HINTS))).flush(answer);
};

it('loads the hints after the login, and saves which ones the customer has seen', async () => {
  await load([{ featureHint: RotateDevice, ...due }]);
  expect(hint(RotateDevice)).toMatchObject(due);
  expect(hint(SwipeToBalanced)).toEqual(seen); // the bank's list doesn't contain it

  store.dispatch(FeatureHintActions.markFeatureHintShown({ featureHintId: RotateDevice }));
  // Sent while the first PUT is still open, so exhaustMap drops it. If both were sent, verify
  // would find the second request below.
  store.dispatch(FeatureHintActions.markFeatureHintShown({ featureHintId: SwipeToBalanced }));
  // This answer has no featureHint. The effect adds the id, without which the reducer couldn't
  // file the entry under RotateDevice.
  http.expectOne(`${HINTS}/${RotateDevice}/shown`).flush(seen);
  http.verify(); // one hint at a time: the second one is shown another day
  expect(hint(RotateDevice)).toMatchObject(seen);
});

it('works for a customer without hints', async () => {
  await load(null);
  expect(hint(RotateDevice)).toEqual(seen);
  // A second load replaces the entries of the first, so an empty start doesn't stay.
  await load([{ featureHint: RotateDevice, ...due }]);
  expect(hint(RotateDevice)).toMatchObject(due);
});

it('resets all hints each time a developer turns the toggle on', () => {
  http.verify();
  // The false in between is needed: another true right after the first would be dropped as a
  // repetition.
  clearAll.next(false);
  clearAll.next(true);
  expect(TestBed.inject(FakeOverlays).toasts).toMatchObject([{ message: 'Feature hints got reset' }]);
  http.expectOne({ method: 'DELETE', url: HINTS }).flush('');
  // The answer to the DELETE leads to an action that loads the list anew.
  http.expectOne({ method: 'GET', url: HINTS }).flush([]);
});

it('lets a tester reset one hint', async () => {
  const fixture = TestBed.createComponent(FeatureHintsTestModalComponent);
  const page = fixture.nativeElement as HTMLElement;
  // The modal asks for the status in its constructor, so the request is there before the first
  // rendering.
  http.expectOne(`${HINTS}/status`).flush([{ featureHint: RotateDevice, ...seen }]);
  await fixture.whenStable();
  page.querySelector<HTMLElement>('kit-item button')!.click();
  http.expectOne({ method: 'DELETE', url: `${HINTS}/${RotateDevice}` }).flush('');
  expect(TestBed.inject(FakeOverlays).toasts).toMatchObject([{ message: `${RotateDevice} got reset` }]);
  // One reset leads to two reads: this one fills the store, and the next one fills the modal's own
  // list.
  http.expectOne(HINTS).flush([]);
  http.expectOne(`${HINTS}/status`).flush([{ featureHint: RotateDevice, ...due }]);
  await fixture.whenStable();
  expect(page.querySelector('pre')?.textContent).toContain('"showFeatureHint": true');
});

@Component({
  imports: [FeatureHintComponent],
  template: '<tmq-feature-hint title="rotate"><b>Turn the phone</b></tmq-feature-hint>',
})
class Hint {}

// Both ways of closing must lead to one close and one featureHintClosed action, even if the
// customer presses again afterwards.
describe('a hint on the screen', () => {
  it.each([
    ['a press anywhere', (element: HTMLElement) => element.querySelector('b')!.click()],
    ['the way to another page', () => TestBed.inject(Router).navigateByUrl('/elsewhere')],
  ])('closes after %s, and reports it once', async (_, move) => {
    const fixture = TestBed.createComponent(Hint);
    await fixture.whenStable();
    // Set before the move, since the spy counts only calls made after it is in place.
    const close = vi.spyOn(TestBed.inject(ModalRef), 'close');
    expect((fixture.nativeElement as HTMLElement).querySelector('img')).toBeNull();
    await move(fixture.nativeElement);
    expect(close).toHaveBeenCalledOnce();
    fixture.destroy();
    // A press after the component is gone must not close the modal a second time, so a listener
    // left behind would fail the test.
    document.body.click();
    expect(close).toHaveBeenCalledOnce();
    expect(actions.filter((type) => type === FeatureHintActions.featureHintClosed.type)).toHaveLength(1);
  });
});
