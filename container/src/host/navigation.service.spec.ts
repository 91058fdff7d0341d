/*
 * Checks both outcomes of opening a page by its id, with real navigation ids and a mocked
 * controller. The mocks are shared by both calls, so the counts at the end cover the whole test.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular';
import { CONSOLE_TOKEN } from '@tx-q7700/corvelle-sdk';
import { expect, test, vi } from 'vitest';
import { RoutingFallbackService } from '../core';
import { ContainerTelemetryStrategy } from '../core/contract';
import { investmentProfiling } from './applications/investment-profiling/feature';
import { NAVIGATION_IDS } from './contract';
import { NavigationService } from './navigation.service';

test('opens the page with this id, and reports an unknown id', () => {
  const navigateForward = vi.fn();
  const trackError = vi.fn();
  const error = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: NAVIGATION_IDS, useValue: investmentProfiling.navigationIds },
      { provide: RoutingFallbackService, useValue: { fallbackBase: '/tmq/menu' } },
      { provide: NavController, useValue: { navigateForward } },
      { provide: CONSOLE_TOKEN, useValue: { error } },
      { provide: ContainerTelemetryStrategy, useValue: { trackError } },
    ],
  });
  const navigation = TestBed.inject(NavigationService);
  navigation.navigateToId('investment.profiles.details', { url: 'a/1' });
  // The id is encoded twice. `a/1` first becomes `a%2F1` within `/details/a%2F1`, and then that
  // whole inner address is encoded as one segment, which turns its `%` into `%25`.
  expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/tmq/menu/investment-profiles/%2Fdetails%2Fa%252F1');
  // Every object inherits `toString`, so a plain lookup would find a function here and treat the
  // id as known.
  navigation.navigateToId('toString');
  expect(trackError).toHaveBeenCalledOnce();
  expect(error).toHaveBeenCalledOnce();
  // Still the one call from the known id: the unknown one has not navigated.
  expect(navigateForward).toHaveBeenCalledOnce();
});
