/*
 * Walks through the three steps in one modal and checks that the customer's progress is saved at
 * the end and not before.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { expect, it } from 'vitest';
import { provideBudgetTesting } from '../testing';
import { OnboardingPart1Component, OnboardingPart2Component, OnboardingPart3Component } from './parts';

it('opens three steps, and stores only once that the customer has seen them', async () => {
  TestBed.configureTestingModule({ providers: [provideBudgetTesting(), provideModal()] });
  const gateway = TestBed.inject(FakeGateway);
  // Renders a step, clicks its only button and returns the bodies of all PATCH requests so far,
  // not just those of this step.
  const next = async (part: Type<unknown>) => {
    const fixture = TestBed.createComponent(part);
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    await fixture.whenStable();
    return gateway.requests.filter(({ request }) => request.startsWith('PATCH')).map(({ body }) => body);
  };
  expect(await next(OnboardingPart1Component)).toEqual([]);
  expect(await next(OnboardingPart2Component)).toEqual([]);
  // The first two steps lead to two further modals. The third opens none.
  expect(TestBed.inject(FakeOverlays).modalRoutes).toEqual(['/onboarding/adjust-budget', '/onboarding/start-budget']);
  // All three frames followed the same modal, yet its closing sends exactly one request.
  expect(await next(OnboardingPart3Component)).toEqual([{ isOnboarded: true }]);
  expect(TestBed.inject(ModalRef)).toMatchObject({ isClosed: true });
});
