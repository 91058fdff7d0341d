/*
 * Tests the pension pages from the outside: the redirects of old addresses, the flow from consent
 * through update to the adviser, and the components of that flow. FakeOverlays records modals
 * without rendering them. A test therefore closes them by hand with the result a customer would
 * cause, or creates the component itself when its buttons matter. The store contains only a small
 * reducer, which supplies the consents when the app asks for them. Each test calls `start` first,
 * because it sets up the providers.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { OpsTogglingService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { NEVER, of } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { GetPensionsInfoPermission, PermissionGroup } from '../consents/contract';
import { WebViewService } from '../core';
import { ENVIRONMENT, GatewayClient } from '../core/contract';
import { provideGatewayTesting } from '../core/testing';
import { pension } from './feature';
import { NotifyAdvisorModalComponent } from './notify-advisor/notify-advisor-modal.component';
import { NotifyAdvisorService } from './notify-advisor/notify-advisor.service';
import { PensionReportService } from './pensions-info/pension-report.service';
import { PensionsInfoConsentComponent } from './pensions-info/pensions-info-consent.component';
import { PensionsInfoModalApiService } from './pensions-info/pensions-info-modal-api';
import { PensionsInfoUpdateComponent } from './pensions-info/pensions-info-update.component';

/**
 * The reducer reads this at the moment it handles the action, so a test must set it before the
 * consents are asked for.
 */
let hasConsent: boolean;

/** Fills in the consents in the store as soon as the app asks for them. */
const enrollment = (state: object = {}, { type }: { type: string }) =>
  type === GetPensionsInfoPermission.type
    ? {
        enrollment: {
          permissions: {
            groups: { [PermissionGroup.PENSIONSINFO]: { isValid: hasConsent, loading: false } },
            views: {
              [PermissionGroup.PENSIONSINFO]: {
                loading: false,
                permissions: [{ id: 'one', title: { text: 'Yes' }, texts: [], answer: { answer: hasConsent } }],
                footnotes: [],
              },
            },
          },
        },
      }
    : state;

/**
 * The pension routes are mounted twice, without and with a `basePath`, to cover both branches of
 * the redirect guard. The last route accepts any address, so that a redirect has somewhere to end.
 */
function start(platform = 'desktop') {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting({ platforms: [platform] }),
      provideRouter([
        { path: 'tmq', children: pension.routes },
        { path: 'tmq/investment', data: { basePath: '/tmq/investment' }, children: pension.routes },
        { path: '**', children: [] },
      ]),
      provideStore({ general: enrollment }),
    ],
  });
}

// Some tests withdraw the consent, which would otherwise carry over to the next one.
beforeEach(() => {
  hasConsent = true;
});

/** Waits until `count` modals have been opened, and returns the last one. */
const modal = async (count: number) => {
  // Closed modals stay in this list, so `count` is the number opened since the start of the test
  // and not the number open now.
  const { modals } = TestBed.inject(FakeOverlays);
  await vi.waitFor(() => expect(modals).toHaveLength(count));
  return modals[count - 1];
};

// Without a `basePath` the start of the address depends on the platform: `/tmq` on desktop,
// `/tmq/menu` in the hybrid app. The suffix `/my-finances` appears only for `wea-mf`, whose
// `defaultBackHref` is exactly `/tmq/my-finances`. The one of `prg-mf` is a different address, so
// it gets no suffix. In the last row the `basePath` of the parent route replaces the fallback.
test.each([
  ['desktop', '/tmq/pensions', '/tmq/pension-savings'],
  ['hybrid', '/tmq/pensions/health-declarations', '/tmq/menu/pension-savings'],
  ['desktop', '/tmq/pensions/wea-mf', '/tmq/pension-savings/my-finances'],
  ['desktop', '/tmq/pensions/prg-mf', '/tmq/pension-savings'],
  ['desktop', '/tmq/investment/pensions/wea-mf', '/tmq/investment/pension-savings/my-finances'],
])('on %s the address %s redirects to %s', async (platform, old, address) => {
  start(platform);
  const router = TestBed.inject(Router);
  await router.navigateByUrl(old);
  expect(router.url).toBe(address);
});

test.each([
  [400, 'failed'],
  [500, 'unknown'],
])(
  'with the consent the update opens at once, and a failed message to the adviser (%i) is reported as %s',
  async (status, text) => {
    start();
    // Called without an argument, the flow asks about the adviser after a successful update. Other
    // tests pass false to leave that question out.
    const updated = TestBed.inject(PensionsInfoModalApiService).openPensionsInfoModal();
    const update = await modal(1);
    expect(update.config.component).toBe(PensionsInfoUpdateComponent);
    await update.ref.close(true);
    const question = await modal(2);
    expect(question.config.component).toBe(NotifyAdvisorModalComponent);
    await question.ref.close({ sendToAdvisor: true });
    // The request goes out only after the closed drawer's promise has been handled. Until then
    // expectOne throws, and waitFor tries again.
    const request = await vi.waitFor(() =>
      TestBed.inject(HttpTestingController).expectOne('prg/pension-savings/v1/notify-advisor'),
    );
    expect(request.request.body).toBeNull();
    request.flush(null, { status, statusText: '' });
    // The update itself succeeded, so the result stays true although the message to the adviser
    // failed. The failure shows only as a toast.
    expect(await updated).toBe(true);
    expect(TestBed.inject(FakeOverlays).toasts).toEqual([
      { message: `notify-advisor-modal.${text}`, messageType: 'warning' },
    ]);
  },
);

test('nothing is updated without a consent, without a report, or behind an operational notice', async () => {
  hasConsent = false;
  start();
  const api = TestBed.inject(PensionsInfoModalApiService);
  const refused = api.openPensionsInfoModal(false);
  const consent = await modal(1);
  expect(consent.config.component).toBe(PensionsInfoConsentComponent);
  // Closing the consent modal without a result ends the flow, and no update modal is opened.
  await consent.ref.close();
  expect(await refused).toBe(false);

  const turnedBack = api.openPensionsInfoModal(false);
  // This time the consent is given, so a third modal, the update, opens. It is closed without a
  // result, and the flow ends with false.
  await (await modal(2)).ref.close(true);
  await (await modal(3)).ref.close();
  expect(await turnedBack).toBe(false);

  vi.spyOn(TestBed.inject(OpsTogglingService), 'checkWithModal').mockReturnValue(
    of({ enabled: true, blocking: true, modalShown: true }),
  );
  expect(await api.openPensionsInfoModal(false)).toBe(false);
  // The count is still 3, so the blocking notice stopped the flow before it could open even the
  // consent modal.
  expect(TestBed.inject(FakeOverlays).modals).toHaveLength(3);
});

// A new report means that the date differs from the one before the visit. An earlier report
// without a date counts as older than any date, so the third row is true. If the earlier report is
// null there is nothing to compare with, and the later date alone proves nothing.
test.each([
  [{ reportDate: '2026-08-01' }, { reportDate: '2026-12-24' }, true],
  [{ reportDate: '2026-08-01' }, { reportDate: '2026-08-01' }, false],
  [{}, { reportDate: '2026-12-24' }, true],
  [null, { reportDate: '2026-12-24' }, false],
])(
  'after a visit without a result, compares the dates: %o, then %o, is a new report: %s',
  async (before, now, isNew) => {
    start();
    const openWebView = vi.fn();
    // A second call adds to the providers from `start`. It has to come before the first inject,
    // after which the test module can't be changed any more.
    TestBed.configureTestingModule({
      providers: [
        provideModal(),
        { provide: ENVIRONMENT, useValue: { pensionsInfoUrl: 'https://pensionsinfo.example/' } },
        { provide: WebViewService, useValue: { openWebView } },
      ],
    });
    // The gateway returns the value of this variable at each call. Opening the web view changes
    // it, as if the customer had fetched a new report during his visit.
    let report = before;
    vi.spyOn(TestBed.inject(GatewayClient), 'get').mockImplementation(() => of(report) as never);
    openWebView.mockImplementation(() => {
      report = now;
      return Promise.resolve({});
    });
    const updated = TestBed.inject(PensionsInfoModalApiService).openPensionsInfoModal(false);
    const update = await modal(1);
    // The fake only recorded the modal, so the component is created here to get a real button to
    // press.
    const fixture = TestBed.createComponent(PensionsInfoUpdateComponent);
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    await vi.waitFor(() => expect(openWebView).toHaveBeenCalled());
    await fixture.whenStable();
    // The modal closes without a result, as if the window of PensionsInfo were still open.
    await update.ref.close();
    expect(await updated).toBe(isNew);
    // The component closes itself with true for a new report and otherwise stays open without a
    // result. `isNew || undefined` turns false into that missing result.
    expect((TestBed.inject(ModalRef) as FakeModalRef).result).toBe(isNew || undefined);
  },
);

test('a second press replaces the first one, even while the report date is loading', async () => {
  start();
  const api = TestBed.inject(PensionsInfoModalApiService);
  // The report date never arrives, so the first call is still waiting when the second one comes.
  vi.spyOn(TestBed.inject(GatewayClient), 'get').mockReturnValue(NEVER);
  const superseded = api.openPensionsInfoModal(false);
  void api.openPensionsInfoModal();
  // The superseded call must end with false and not hang, or its caller would wait forever.
  expect(await superseded).toBe(false);
  const first = await modal(1);
  TestBed.inject(PensionReportService).leave();
  await first.ref.close();
  const updated = api.openPensionsInfoModal(false);
  await (await modal(2)).ref.close(true);
  expect(await updated).toBe(true);
  // Three calls opened only two modals, as the superseded one never got as far as opening its own.
  expect(TestBed.inject(FakeOverlays).modals).toHaveLength(2);
});

test('the consent modal closes if the customer has already consented', async () => {
  start();
  TestBed.configureTestingModule({ providers: provideModal() });
  // The consents must be in the store before the component is created, so that it finds the given
  // consent at once.
  TestBed.inject(Store).dispatch(GetPensionsInfoPermission());
  await TestBed.createComponent(PensionsInfoConsentComponent).whenStable();
  expect((TestBed.inject(ModalRef) as FakeModalRef).result).toBe(true);
});

test('the button only works after the customer has ticked the box', async () => {
  hasConsent = false;
  start();
  TestBed.configureTestingModule({ providers: provideModal() });
  const store = TestBed.inject(Store);
  store.dispatch(GetPensionsInfoPermission());
  const fixture = TestBed.createComponent(PensionsInfoConsentComponent);
  await fixture.whenStable();
  // The spy comes after the dispatch above and after the component has started, so that only
  // dispatches caused by the button are counted.
  const dispatch = vi.spyOn(store, 'dispatch');
  const page = fixture.nativeElement as HTMLElement;
  const button = page.querySelector<HTMLElement>('kit-footer button')!;
  button.click();
  expect(dispatch).not.toHaveBeenCalled();
  // The tick is simulated with the event that Ionic's checkbox emits. The same button that did
  // nothing before must now dispatch once.
  page.querySelector('ion-checkbox')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  button.click();
  expect(dispatch).toHaveBeenCalledOnce();
});

test('the adviser is only told if the customer agrees', async () => {
  start();
  const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  const service = TestBed.inject(NotifyAdvisorService);
  const refused = service.openNotifyAdvisorModal();
  // Created separately from the recorded drawer, but its button closes the topmost overlay, which
  // is the drawer that the service is waiting for.
  const fixture = TestBed.createComponent(NotifyAdvisorModalComponent);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('#no-button')!.click();
  expect(await refused).toBe(false);
  expect(track).not.toHaveBeenCalled();

  // The service rejects without a reason. Wrapping the reason in an object makes a rejection
  // distinguishable from a promise that resolves to undefined or false.
  const swipedAway = service.openNotifyAdvisorModal().catch((reason: unknown) => ({ reason }));
  await TestBed.inject(FakeOverlays).modals[1].ref.dismiss();
  expect(await swipedAway).toEqual({ reason: undefined });
  // One event for two drawers: "No" is an answer and isn't tracked, only the swipe is.
  expect(track).toHaveBeenCalledExactlyOnceWith({ type: 'pif_pension_close_notify_advisor_modal' });
});
