/*
 * Tests when an early answer is used and when the request is sent again. The setup asks once
 * before each test, so `sent[0]` is the early request and `sent[1]` exists only after a repeat.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { defer, firstValueFrom, Subject } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EarlyAnswers } from './early-answers';

/** The answers to this request, in the order in which it was sent. */
let sent: Subject<string>[];
let early: EarlyAnswers;
let accounts$: ReturnType<typeof early.reuse<string>>;

beforeEach(() => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideKitTesting()] });
  sent = [];
  early = TestBed.inject(EarlyAnswers);
  // `push` returns the new length, so the index is that of the subject just added. Each
  // subscription adds one, which makes `sent.length` the number of requests.
  const request$ = defer(() => sent[sent.push(new Subject()) - 1]);
  accounts$ = early.reuse('accounts', request$);
  early.ask(accounts$);
  expect(sent.length).toBe(1);
});
afterEach(() => vi.useRealTimers());

test('uses an early answer once, also if it arrives after the call', async () => {
  const first = firstValueFrom(accounts$);
  sent[0].next('early');
  expect(await first).toBe('early');
  // The first call has removed the kept answer, so this one sends a request at once.
  const second = firstValueFrom(accounts$);
  sent[1].next('current');
  expect(await second).toBe('current');
});

test.each([
  ['the customer has pressed something', () => document.body.click()],
  ['the window was in the background', () => window.dispatchEvent(new Event('focus'))],
  ['30 seconds have passed', () => vi.advanceTimersByTime(30_001)],
])('sends the request again if %s', (_, happen) => {
  sent[0].next('old');
  happen();
  const seen = vi.fn();
  accounts$.subscribe(seen);
  sent[1].next('current');
  expect(seen.mock.calls).toEqual([['current']]);
});

test.each([
  ['sends the request again if the early one got no answer', { status: 0 }, 2],
  ['uses an error answer of the bank', { status: 500 }, 1],
  ["doesn't wait for another timeout", { error: new DOMException('', 'TimeoutError') }, 1],
])('%s', async (_, failure, requests) => {
  const failed = vi.fn();
  sent[0].error(new HttpErrorResponse(failure));
  accounts$.subscribe({ error: failed });
  expect(failed).not.toHaveBeenCalled();
  // `asapScheduler` delivers the early failure in a microtask queued before this one, so one turn
  // is enough.
  await Promise.resolve();
  // With two requests the repeat is still pending and no failure was seen (2 - 2 = 0). With one,
  // the caller got the failure once (2 - 1 = 1).
  expect([sent.length, failed.mock.calls.length]).toEqual([requests, 2 - requests]);
});
