/*
 * Checks which modal or message PaymentStartService opens, and what it does when the consent to
 * transfers is missing. The collaborators are replaced by mocks that are shared by the tests and
 * cleared before each one. The fake `getApi` gives the same object for every API, so it carries
 * both the payment modal and the accounts event. The fakes read `isNative` and `toggles` when they
 * are called, so a test can set them after the service has been created.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ApiAcquisitionService, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER, of } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { TRANSFER_PERMISSION_CHECK } from '../../consents/contract';
import { ViewportSizeService } from '../../core';
import { TransferAndPayBillModalService } from '../transfer/modal/transfer-and-pay-bill-modal.service';
import { InternationalPaymentApiService } from './international-payment-api.service';
import { PaymentStartService } from './payment-start.service';

const openTransferModal = vi.fn(async () => undefined);
/**
 * Reports a cancelled payment unless a test queues another result. That is enough for the service
 * to go on and emit the accounts event.
 */
const openInternationalPaymentModal = vi.fn(async (): Promise<{ type: string }> => ({ type: 'PAYMENT_CANCELLED' }));
const emitAccountsChangedEvent = vi.fn();
const links = {
  openInternationalPaymentWebLinkModal: vi.fn(),
  openInternationalPaymentNetbankLinkModal: vi.fn(),
};
/**
 * Refuses the consent by default, so a test that needs it must say so.
 */
const createRedirectingTransferPermissionCheck = vi.fn(() => of(false));
let isNative: boolean;
let toggles: Record<string, boolean>;
let payments: PaymentStartService;

beforeEach(() => {
  // Forgets the recorded calls but keeps the default implementations above. Without it, the exact
  // call counts below would include calls from earlier tests.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      { provide: TransferAndPayBillModalService, useValue: { openTransferModal } },
      {
        provide: ApiAcquisitionService,
        useValue: { getApi: async () => ({ openInternationalPaymentModal, emitAccountsChangedEvent }) },
      },
      { provide: InternationalPaymentApiService, useValue: links },
      { provide: TRANSFER_PERMISSION_CHECK, useValue: { createRedirectingTransferPermissionCheck } },
      { provide: Router, useValue: { url: '/tmq/payment', currentNavigation: () => null } },
      { provide: ViewportSizeService, useValue: { isNative: () => isNative } },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: (key: string) => of(toggles[key]) } },
    ],
  });
  // Must come after the providers are configured, because the test module can't be changed once
  // something has been injected from it.
  payments = TestBed.inject(PaymentStartService);
});

test.each([
  ['transfer', 'OWN_ACCOUNT'],
  ['pay-bill', 'PAY_BILL'],
] as const)('a payment of the type "%s" begins at %s', async (type, initiallySelectedDestinationSegment) => {
  await payments.startPayment(type);
  expect(openTransferModal).toHaveBeenCalledExactlyOnceWith({ initialValues: { initiallySelectedDestinationSegment } });
});

const { openInternationalPaymentWebLinkModal: toWeb, openInternationalPaymentNetbankLinkModal: toNetbank } = links;
// The phone toggle matters only on phones, and there both toggles must be on. With only the
// general toggle on, a phone points to the web version, while a browser opens the payment. With
// only the phone toggle on, a phone points to the old web bank.
test.each([
  { native: true, on: true, onPhones: false, opened: toWeb },
  { native: true, on: true, onPhones: true, opened: openInternationalPaymentModal },
  { native: true, on: false, onPhones: true, opened: toNetbank },
  { native: false, on: true, onPhones: false, opened: openInternationalPaymentModal },
  { native: false, on: false, onPhones: false, opened: toNetbank },
])('opens a payment abroad in the app, or shows where to make it (%o)', async ({ native, on, onPhones, opened }) => {
  isNative = native;
  toggles = { 'micro.enable-international-transfer': on, 'micro.enable-international-transfer-native': onPhones };
  await payments.startPayment('international-transfer');
  // Goes through all three possibilities, so that a case also fails if a second one opens besides
  // the expected one.
  for (const each of [toWeb, toNetbank, openInternationalPaymentModal])
    expect(each).toHaveBeenCalledTimes(each === opened ? 1 : 0);
  // The accounts may have changed, whatever outcome was reported.
  expect(emitAccountsChangedEvent.mock.calls).toEqual(
    opened === openInternationalPaymentModal ? [[{ type: 'TRANSFER' }]] : [],
  );
  // The consent is checked again only after the modal reports it as missing, which no case here
  // does.
  expect(createRedirectingTransferPermissionCheck).not.toHaveBeenCalled();
});

test.each([
  ['sends customers who may not transfer yet to the page of that consent, with a way back', false, 1],
  ['opens the payment if only the first check of the consent failed', true, 2],
])('%s', async (_, isPermitted, times) => {
  // Queued for one call only. If the second check permits the payment, the modal opens again, gets
  // the default cancelled result and the recursion ends, which makes two calls. If it doesn't, one
  // call remains.
  openInternationalPaymentModal.mockResolvedValueOnce({ type: 'MISSING_PERMISSION' });
  createRedirectingTransferPermissionCheck.mockReturnValueOnce(of(isPermitted));
  await payments.openInternationalPaymentModal();
  expect(createRedirectingTransferPermissionCheck).toHaveBeenCalledExactlyOnceWith('/tmq/payment');
  expect(openInternationalPaymentModal).toHaveBeenCalledTimes(times);
});

test.each([
  ['shows a loading overlay during a slow check of the consent', '', true],
  ["doesn't cover the question whether to try again", '<div role="alertdialog"></div>', false],
])('%s', async (_, alert, isLoading) => {
  vi.useFakeTimers();
  document.body.innerHTML = alert;
  openInternationalPaymentModal.mockResolvedValueOnce({ type: 'MISSING_PERMISSION' });
  // Never emits, so the check stays pending and the service keeps waiting for it.
  createRedirectingTransferPermissionCheck.mockReturnValueOnce(NEVER);
  // Not awaited, because the pending check would keep the test from reaching its assertion.
  void payments.openInternationalPaymentModal();
  // The asynchronous variant also lets promises settle between timers, which the service needs to
  // get from the modal's answer to the check.
  await vi.advanceTimersByTimeAsync(1000);
  expect(TestBed.inject(FakeOverlays).loading).toBe(isLoading);
});
