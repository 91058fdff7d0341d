/*
 * Checks that one failing folder is reported without stopping the others, and that repeated starts
 * run each folder once. The mocked folders record their names in `started` as soon as their
 * injector is created, so its calls show what ran and in which order.
 */
import { inject, InjectionToken, provideEnvironmentInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { createReducer, provideStore, Store } from '@ngrx/store';
import { CONSOLE_TOKEN } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { type Background, ContainerTelemetryStrategy, generalKey } from '../core/contract';
import { BackgroundService } from './background.service';

const MISSING = new InjectionToken('what no folder provides');
const started = vi.fn();

const starts = (name: string): Background => ({
  general: { [name]: createReducer('stands') },
  providers: [provideEnvironmentInitializer(() => started(name))],
});
/**
 * Nothing provides this token, so creating the folder's injector throws.
 */
const broken: Background = { providers: [provideEnvironmentInitializer(() => inject(MISSING))] };

// Vitest moves these calls above the imports, but the factories run only at the service's dynamic
// imports, when `starts` and `broken` are already defined.
vi.mock('./login-background', () => ({ loginBackgrounds: [starts('login')] }));
vi.mock('./background', () => ({ backgrounds: [starts('one'), broken, starts('other')] }));

test('reports a folder that fails, and starts the others; the login starts only its own', async () => {
  const trackError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideStore(),
      { provide: CONSOLE_TOKEN, useValue: { error: () => undefined } },
      { provide: ContainerTelemetryStrategy, useValue: { trackError } },
    ],
  });
  const service = TestBed.inject(BackgroundService);
  await service.startLogin();
  expect(started.mock.calls.flat()).toEqual(['login']);
  // Both calls share one promise, and `start` waits for the finished `startLogin` without running
  // it again.
  await Promise.all([service.start(), service.start()]);
  expect(started.mock.calls.flat()).toEqual(['login', 'one', 'other']);
  expect(trackError).toHaveBeenCalledOnce();
  const state = await firstValueFrom(TestBed.inject(Store));
  expect(state[generalKey]).toEqual({ login: 'stands', one: 'stands', other: 'stands' });
});
