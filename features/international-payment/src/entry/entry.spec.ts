import { Component, inject, type ViewContainerRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { InternationalPaymentOutcome } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import {
  AMOUNT,
  CURRENCY_CODE,
  PERMISSION_SERVICE,
  type ResumeLocation,
  STEP_CONTROLLER,
  StateContainer,
} from '../contract';
import { defineStep } from '../flow';
import { InternationalPaymentApiService } from './international-payment-api.service';

const trackUserAction = vi.fn();

function setUp(options: SdkTestingOptions = {}, hasPermission = true) {
  trackUserAction.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ ...options, staticProps: { telemetry: { trackUserAction } as never } }),
      provideKitTesting(),
      { provide: PERMISSION_SERVICE, useValue: { validatePermission: () => of(hasPermission) } },
      { provide: ModalRef, useFactory: () => TestBed.inject(FakeOverlays).modals.at(-1)!.ref },
    ],
  });
  return { api: TestBed.inject(InternationalPaymentApiService), overlays: TestBed.inject(FakeOverlays) };
}

test('a closed feature says so, and no payment opens', async () => {
  const status = { blocking: true, title: 'Closed', message: '' };
  const { api, overlays } = setUp({ opsToggles: { 'ipf.international-payment': status } });
  const outcome = api.openInternationalPaymentModal({});
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  await overlays.modals[0]!.ref.close();
  expect([await outcome, overlays.modals.length]).toEqual([{ type: 'PAYMENT_FAILED' }, 1]);
});

test('who may not transfer gets no payment either', async () => {
  const { api, overlays } = setUp({}, false);
  expect(await api.openInternationalPaymentModal({})).toEqual({
    type: 'MISSING_PERMISSION',
    permissionGroup: 'transfers',
  } satisfies InternationalPaymentOutcome);
  expect(overlays.modals).toEqual([]);
});

test('a payment goes on where it was left, and every step is reported', async () => {
  @Component({ template: '' })
  class Screen {
    constructor() {
      const controller = inject(STEP_CONTROLLER);
      controller.exit(controller.getState(AMOUNT) === 25 ? 'FORWARD' : 'CLOSE');
    }
  }
  const step = (id: string) => defineStep({ id, componentClass: Screen, requiredStates: [AMOUNT] });
  const steps = [step('first'), step('second')];
  const stateContainer = new StateContainer({ name: 'left' });
  stateContainer.setValue(AMOUNT, 25);
  stateContainer.setValue(CURRENCY_CODE, 'EUR');
  const location: ResumeLocation = {
    definition: { aggregateStep: { contract: { ...steps[0]!.contract, id: 'root', requiredStates: [] }, steps } },
    activeStep: steps[1]!.contract,
    stateContainer,
  };

  const { api, overlays } = setUp();
  const outcome = api.openInternationalPaymentModal({ location });
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  const { component, componentProps } = overlays.modals[0]!.config;
  const fixture = TestBed.createComponent(component);
  const { createStepper, title } = componentProps as {
    createStepper: (place: ViewContainerRef) => unknown;
    title: string;
  };
  fixture.componentRef.setInput('createStepper', createStepper);
  fixture.componentRef.setInput('title', title);
  await fixture.whenStable();
  expect(await outcome).toEqual({ type: 'PAYMENT_SUCCEEDED' });
  expect(trackUserAction.mock.calls).toEqual([
    [{ type: 'ipf_activated_step_flow', activatedStep: 'second', directionStep: 'FORWARD' }],
    [{ type: 'ipf_deactivated_step_flow', deactivatedStep: 'second', directionStep: 'FORWARD' }],
  ]);
});
