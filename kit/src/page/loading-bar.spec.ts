/*
 * Tests that `LoadingBar` appears for a slow navigation and stays away for a fast one. The bar is
 * looked up in the document's body, where the service adds it.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { beforeEach, expect, test, vi } from 'vitest';
import { LoadingBar } from './loading-bar';

const bars = () => document.querySelectorAll('[role=progressbar][aria-label=Loading]').length;
let arrive: () => void;

beforeEach(async () => {
  // This guard keeps the navigation pending until the test calls `arrive`.
  const slow = () => new Promise<boolean>((resolve) => (arrive = () => resolve(true)));
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'slow', canActivate: [slow], children: [] },
        { path: '**', children: [] },
      ]),
    ],
  });
  TestBed.inject(LoadingBar).followNavigations();
  // `followNavigations` ignores the first navigation, so it is done before each test.
  await TestBed.inject(Router).navigateByUrl('/');
});

test('shows the bar until a slow page has opened', async () => {
  const opened = TestBed.inject(Router).navigateByUrl('/slow');
  await vi.waitFor(() => expect(bars()).toBe(1));
  arrive();
  await opened;
  expect(bars()).toBe(0);
});

test('shows no bar for a fast page', async () => {
  vi.useFakeTimers();
  const hide = TestBed.inject(LoadingBar).show();
  vi.advanceTimersByTime(100);
  hide();
  // Goes past the delay of 300 ms, to prove that hiding after 100 ms cancelled the bar.
  vi.advanceTimersByTime(1000);
  expect(bars()).toBe(0);
  vi.useRealTimers();
});
