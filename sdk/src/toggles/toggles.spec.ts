/*
 * Tests the toggles from the check for notices up to the guards, the directives and the notice
 * component. Each test calls setUp first, which configures the module with one feature that is on
 * and two notices, one of them for a closed feature. The tests then close the recorded modals by
 * hand or push new props, and compare what the streams have emitted before and after. The
 * browser's session storage outlives the test module, and some tests rely on this.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { from, toArray } from 'rxjs';
import { describe, expect, it, test, vi } from 'vitest';
import { majors, SDK_DIFFERENCES } from '../majors/differences';
import { DYNAMIC_MODULE_PROPS } from '../micro-frontend';
import { provideSdkTesting } from '../testing';
import { CONSOLE_TOKEN } from '../tokens';
import { FeatureToggleGuard, FeatureToggleLoadGuard } from './feature-toggle.guards';
import { IfFeatureEnabledDirective } from './if-feature-enabled.directive';
import { IfOpsEnabledDirective } from './if-ops-enabled.directive';
import { OpsToggleModalComponent } from './ops-toggle-modal.component';
import { OpsToggleModalService } from './ops-toggle-modal.service';
import type { OpsToggleStatus } from './ops-toggle-status';
import { OpsToggleGuard } from './ops-toggle.guard';
import { OpsTogglingService } from './ops-toggling.service';

const notice: OpsToggleStatus = { blocking: false, title: 'Problems', message: 'Soon better' };
const closed: OpsToggleStatus = { ...notice, blocking: true };
const opsToggles = { notice, closed };

/**
 * The major selects the set of SDK differences, which decides whether shown notices are remembered
 * for the whole tab or only in the service.
 */
function setUp({ major = 39 as keyof typeof majors, locale = 'da' as 'da' | 'en' } = {}) {
  const console = { error: vi.fn() };
  const trackUserAction = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      [provideKitTesting(), provideModal()],
      provideSdkTesting({
        toggles: { on: true },
        opsToggles,
        staticProps: { locale, telemetry: { trackUserAction } as never },
      }),
      { provide: CONSOLE_TOKEN, useValue: console },
      { provide: SDK_DIFFERENCES, useValue: majors[major] },
    ],
  });
  // Opened modals appear in this list in order, so a test can count them and close each one
  // through its ref.
  const { modals } = TestBed.inject(Overlays) as FakeOverlays;
  return { console, modals, toggles: TestBed.inject(OpsTogglingService), trackUserAction };
}

/** Collects what a stream emits. */
function record<T>(stream: { subscribe(next: (value: T) => void): unknown }): T[] {
  // The array is returned at once and keeps filling while the stream is open. A test can therefore
  // expect it to be empty, close a notice, and look at the same array again.
  const values: T[] = [];
  stream.subscribe((value) => values.push(value));
  return values;
}

const route = (data?: object) => ({ data }) as unknown as ActivatedRouteSnapshot;
/**
 * A timer runs after the pending promise callbacks, so what follows a closed modal or new props
 * has happened by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('a check for notices', () => {
  it('shows nothing if there is no notice', () => {
    const { modals, toggles } = setUp();
    const none = { enabled: false, blocking: false, modalShown: false };
    expect(record(toggles.checkWithModal({ featureKey: 'other' }))).toEqual([none]);
    expect(modals).toEqual([]);
  });

  it('shows a notice once per browser tab for all applications, until the customer logs out', async () => {
    const { modals, toggles } = setUp();
    const first = record(toggles.checkWithModal({ featureKey: 'notice' }));
    expect(first).toEqual([]);
    await modals[0].ref.close();
    expect(first).toEqual([{ enabled: true, blocking: false, modalShown: true }]);

    // A new test module stands for a second application in the same tab: its services are new, but
    // the session storage still holds the key.
    TestBed.resetTestingModule();
    const other = setUp();
    const again = () => record(other.toggles.checkWithModal({ featureKey: 'notice' }));
    expect(again()).toEqual([{ enabled: true, blocking: false, modalShown: false }]);
    TestBed.inject(OpsToggleModalService).clearSession();
    // The memory is empty again, so a notice opens and there is no answer until it is closed. It
    // is the only modal of this application, because the check before it opened none.
    expect(again()).toEqual([]);
    expect(other.modals).toHaveLength(1);
  });

  // The first value is valid JSON but not an array, and the second makes JSON.parse throw. Both
  // are read as an empty list, so the notice opens and the stored text is replaced by a proper
  // list.
  test.each(['{"notice":true}', '["noti'])('overlooks a memory that makes no sense: %s', (stored) => {
    sessionStorage.setItem('ops.toggle.modal.shown', stored);
    const { modals, toggles } = setUp();
    record(toggles.checkWithModal({ featureKey: 'notice' }));
    expect(modals).toHaveLength(1);
    expect(sessionStorage.getItem('ops.toggle.modal.shown')).toBe('["notice"]');
  });

  it('is done separately by each application in SDK 35', () => {
    const { toggles } = setUp({ major: 35 });
    record(toggles.checkWithModal({ featureKey: 'notice' }));
    // The first notice is still open here. Its key is remembered when it opens, not when it
    // closes, so the second check answers at once.
    expect(record(toggles.checkWithModal({ featureKey: 'notice' }))).toHaveLength(1);
    expect(sessionStorage).toHaveLength(0);
  });

  // For the closed feature, each of the three values opens its own notice and is then dropped,
  // which leaves an empty list. For the other one, only the value 1 opens a notice; 2 and 3 find
  // the key remembered and pass without one.
  test.each([
    ['closed', [], 3],
    ['notice', [1, 2, 3], 1],
  ])('in a stream with the notice "%s" passes on the values %j', async (featureKey, all, shown) => {
    const { modals, toggles } = setUp();
    // Since toArray emits a single list on completion, the result also proves that the stream
    // ends.
    const values = record(from([1, 2, 3]).pipe(toggles.checkWithModalOperator({ featureKey }), toArray()));
    for (let index = 0; index < shown; index++) {
      // The values are checked one after another, so the next notice opens only when the one
      // before it has been closed.
      expect(modals).toHaveLength(index + 1);
      await modals[index].ref.close();
      await settled();
    }
    expect(values).toEqual([all]);
    expect(modals).toHaveLength(shown);
  });
});

describe('a guard', () => {
  // The customer closes the notice in both cases, but the closed feature is still closed
  // afterwards, so its guard answers false.
  test.each([
    ['closed', false],
    ['notice', true],
  ])('for a feature with the notice "%s" answers when the notice is closed: %s', async (opsToggle, answer) => {
    const { modals } = setUp();
    const answers = record(TestBed.inject(OpsToggleGuard).canActivate(route({ opsToggle })));
    expect(answers).toEqual([]);
    await modals[0].ref.close();
    expect(answers).toEqual([answer]);
  });

  it("waits while the notice can't be closed, and continues when the feature is open again", async () => {
    const { modals } = setUp();
    const data = { opsToggle: 'closed', blockingModalDismissible: false };
    const answers = record(TestBed.inject(OpsToggleGuard).canActivate(route(data)));
    // These props are a new object with the same content. The feature is still closed, so the
    // notice must stay open and the guard must not answer yet.
    TestBed.inject(DYNAMIC_MODULE_PROPS).next({ opsToggles: { ...opsToggles } });
    await settled();
    expect([modals, answers]).toMatchObject([{ length: 1 }, []]);
    // Without its entry the feature counts as open, which closes the notice. The check then reads
    // the latest status, finds nothing that blocks, and the guard answers true.
    TestBed.inject(DYNAMIC_MODULE_PROPS).next({ opsToggles: {} });
    await settled();
    expect(answers).toEqual([true]);
  });

  it('allows routes without an operational toggle', () => {
    setUp();
    // A missing key finds no notice and so allows the route, whereas a feature guard refuses a
    // route that names no feature.
    expect(record(TestBed.inject(OpsToggleGuard).canLoad({}))).toEqual([true]);
  });

  it('uses the current state of the feature; a missing name means off', () => {
    const { console } = setUp();
    const guard = TestBed.inject(FeatureToggleGuard);
    const answers = record(guard.canActivate(route({ requireFeature: 'on' })));
    // The feature goes off after the first answer. The recorded answers stay [true], because a
    // guard takes one value, while the next check sees the new state.
    TestBed.inject(DYNAMIC_MODULE_PROPS).next({});
    expect(answers).toEqual([true]);
    expect(record(guard.canActivateChild(route({ requireFeature: 'on' })))).toEqual([false]);
    expect(record(TestBed.inject(FeatureToggleLoadGuard).canLoad({}))).toEqual([false]);
    // The load guard refuses a route without a name silently. FeatureToggleGuard, called next,
    // also logs an error.
    expect(console.error).not.toHaveBeenCalled();
    expect(record(guard.canLoad({}))).toEqual([false]);
    expect(console.error).toHaveBeenCalledOnce();
  });
});

test('a page is updated when a toggle changes', async () => {
  @Component({
    imports: [IfFeatureEnabledDirective, IfOpsEnabledDirective],
    template: `
      <b *cvxIfFeatureEnabled="'on'; else off">feature, </b><ng-template #off>old, </ng-template>
      <b *cvxIfFeatureEnabled="'missing'">never</b>
      <b *cvxIfOpsEnabled="'notice'; else shut">open</b><ng-template #shut>shut</ng-template>
    `,
  })
  class Page {}
  setUp();
  const fixture = TestBed.createComponent(Page);
  const text = async () => {
    await fixture.whenStable();
    return fixture.nativeElement.textContent;
  };
  expect(await text()).toBe('feature, open');
  // New props replace the old ones as a whole. Here toggles is missing, so the feature goes off in
  // the same step as the notice closes the other one. The next props bring the feature back and,
  // having no notices, open the other again.
  TestBed.inject(DYNAMIC_MODULE_PROPS).next({ opsToggles: { notice: closed } });
  expect(await text()).toBe('old, shut');
  TestBed.inject(DYNAMIC_MODULE_PROPS).next({ toggles: { on: true } });
  expect(await text()).toBe('feature, open');
});

describe('the notice', () => {
  // The first row keeps its button although the flag is false, because the feature still works.
  // Only the last row, closed and not dismissible, has no button, so the optional chaining gives
  // undefined.
  test.each([
    ['da', notice, false, 'Luk'],
    ['en', closed, true, 'Close'],
    ['da', closed, false, undefined],
  ] as const)('in %s with %j, dismissible: %s, has the button %s', async (locale, featureStatus, dismissible, text) => {
    const { trackUserAction } = setUp({ locale });
    const fixture = TestBed.createComponent(OpsToggleModalComponent);
    const inputs = { featureKey: 'key', featureStatus, blockingModalDismissible: dismissible };
    // The required inputs have to be set before the first change detection, because ngOnInit reads
    // them for telemetry.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    expect(element.textContent).toContain('Soon better');
    expect(element.querySelector('.ok-btn')?.textContent).toBe(text);
    expect(trackUserAction).toHaveBeenCalledExactlyOnceWith({
      type: 'cx0_ops_toggle_shown',
      blocking: featureStatus.blocking,
      feature: 'key',
    });
  });
});
