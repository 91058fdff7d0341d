/*
 * Checks the shared building blocks of the shell against fakes: route guards, the agreement list,
 * the API facade, the operators that run around an order, the draft adapter and the animations.
 * Tests that need injection first configure TestBed with provideInvestmentTesting and then take
 * the objects from the injector. FakeGateway holds the bank's answers under a key of method and
 * path, and FakeOverlays records modals and alerts, so a test plays the customer by calling what
 * it finds there. Modals open and elements leave asynchronously, which is why several checks poll
 * with vi.waitFor.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { createEntityAdapter } from '@ngrx/entity';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { AUTH_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { lastValueFrom, of, toArray } from 'rxjs';
import { describe, expect, it, test, vi } from 'vitest';
import { HOME_SERVICE, TRADING_ACCESS_SERVICE } from '../contract';
import { provideInvestmentTesting } from '../testing';
import { AgreementListingComponent } from './agreement-listing.component';
import * as core from './index';
import { InvestmentApiService } from './investment-api.service';

/**
 * Stands in for the content of a route, since the guard tests look just at the URL where the
 * router ends.
 */
@Component({ template: '' })
class Page {}

// An enabled feature leaves the URL alone, even with a redirectPath. A disabled one goes to
// redirectPath, with or without a leading slash, and pathParamKey appends that parameter:
// 'other/place' with id 12 becomes /other/place/12. Without a redirectPath the guard falls back to
// the root.
it.each([
  [true, { redirectPath: 'other' }, '/page/12'],
  [false, { redirectPath: 'other/place', pathParamKey: 'id' }, '/other/place/12'],
  [false, { redirectPath: '/other' }, '/other'],
  [false, {}, '/'],
])('with the feature enabled (%s), a route with %j opens %s', async (isOn, data, url) => {
  // The wildcard route gives redirect targets such as /other/place/12 something to match; without
  // it the router would reject them as unknown.
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ toggles: { new: isOn } }),
      provideRouter([
        {
          path: 'page/:id',
          component: Page,
          canActivate: [core.InvestmentFeatureGuard],
          data: { featureKey: 'new', ...data },
        },
        { path: '**', component: Page },
      ]),
    ],
  });
  // The guard runs during this navigation, so a redirect has already been followed when the URL is
  // read below.
  await RouterTestingHarness.create('/page/12');
  expect(TestBed.inject(Router).url).toBe(url);
});

test("customers can't open a page for advisers", async () => {
  const route = { component: Page, canActivate: [core.InvestmentRoleGuard] };
  // No role is given, so the default of provideInvestmentTesting applies: a customer, who is
  // missing from the first list of roles and present in the second.
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(),
      provideRouter([
        { ...route, path: 'advisor', data: { allowedRoles: ['advisor'] } },
        { ...route, path: 'all', data: { allowedRoles: ['advisor', 'customer'] } },
      ]),
    ],
  });
  // Starts on a page that the customer may open, so that the refused navigation has a URL to stay
  // on.
  const harness = await RouterTestingHarness.create('/all');
  // The catch lets the test go on if the refusal rejects the promise. What counts is that the URL
  // is unchanged afterwards.
  await harness.navigateByUrl('/advisor').catch(() => undefined);
  expect(TestBed.inject(Router).url).toBe('/all');
});

describe('the agreements', () => {
  const AGREEMENTS = 'GET cvx/investment/trade-setup/agreements';
  // Shared by the tests of this block, and none of them clears it. The test that expects no errors
  // therefore has to run before the one that provokes an error.
  const trackError = vi.fn();

  // Without an argument no answer is registered and the request fails, whereas an empty array is a
  // successful answer with nothing in it. The answer must be in place before the component is
  // created, because loading starts without any action by the customer.
  async function open(agreements?: object[]) {
    TestBed.configureTestingModule({
      providers: [provideInvestmentTesting(), { provide: TELEMETRY_STRATEGY, useValue: { trackError } }],
    });
    if (agreements) TestBed.inject(FakeGateway).answers[AGREEMENTS] = { agreements };
    const fixture = TestBed.createComponent(AgreementListingComponent);
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  it('can be opened and cancelled', async () => {
    // The second type has no text of its own, so it must fall back to the name for other
    // agreements.
    const element = await open([{ agreementType: 'REAL_TIME' }, { agreementType: 'ANOTHER' }]);
    const [item, other] = element.querySelectorAll('kit-item');
    expect(item.textContent).toContain('investment.agreement.real_time.name');
    expect(other.textContent).toContain('investment.agreement.other.name');
    (item as HTMLElement).click();
    const overlays = TestBed.inject(FakeOverlays);
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
    expect(overlays.modals[0].config.componentProps).toEqual({ agreementType: 'REAL_TIME', settingsMode: true });
  });

  it('are hidden if there are none', async () => {
    const element = await open([]);
    // Checks both at once, because an empty answer must be told apart from a failed one: nothing
    // is rendered and no error is reported.
    expect([element.children.length, trackError.mock.calls.length]).toEqual([0, 0]);
  });

  it('can be loaded again after an error', async () => {
    const element = await open();
    expect((trackError.mock.calls[0] as [Error])[0].message).toBe('Failed loading investment agreements');
    // The answer has to be there before the click, since trying again sends a new request straight
    // away.
    TestBed.inject(FakeGateway).answers[AGREEMENTS] = { agreements: [{ agreementType: 'TRADING' }] };
    element.querySelector<HTMLElement>('[data-testid=try-again]')!.click();
    await vi.waitFor(() => expect(element.textContent).toContain('investment.agreement.trading.name'));
  });
});

test('the API passes its calls on to the services of the pages', async () => {
  // These fakes use of(), which completes at once. That matters because lastValueFrom resolves
  // only when the stream completes.
  const home = { fetchSummary: vi.fn(), loadedSummary$: of({ classifications: [], totals: {} }) };
  // The two methods answer differently, true and false, so a call passed on to the wrong one would
  // be noticed.
  const access = { checkForTradingAccess: vi.fn(() => of(true)), startQuizForClass: vi.fn(() => of(false)) };
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(),
      { provide: HOME_SERVICE, useValue: home },
      { provide: TRADING_ACCESS_SERVICE, useValue: access },
    ],
  });
  const api = TestBed.inject(InvestmentApiService);
  api.fetchSummary();
  expect(home.fetchSummary).toHaveBeenCalledOnce();
  expect(await lastValueFrom(api.getSummary())).toEqual({ classifications: [], totals: {} });
  expect(await lastValueFrom(api.checkForTradingAccess('c1', 's1'))).toBe(true);
  expect(access.checkForTradingAccess).toHaveBeenCalledWith('c1', 's1');
  expect(await lastValueFrom(api.startQuizForClass({ id: '1', name: 'Aktier' }, 2))).toBe(false);
  expect(access.startQuizForClass).toHaveBeenCalledWith({ id: '1', name: 'Aktier' }, 2);
});

describe('before an order', () => {
  const refreshTokenBeforeCall = vi.fn();
  // Further APIs are added after the standard providers. Called without any, it leaves AUTH_API to
  // whatever the standard providers offer.
  const setUp = (...apis: ReturnType<typeof provideApi>[]) => {
    TestBed.configureTestingModule({ providers: [provideInvestmentTesting(), ...apis] });
    return TestBed.inject(FakeOverlays);
  };

  // The number is both the switch and the expected count: 1 provides the API and expects one
  // refresh, 0 leaves it out and expects none, while the order still goes through.
  it.each([1, 0])('the token is refreshed if the API is available (%i)', async (times) => {
    setUp(...(times ? [provideApi(AUTH_API, { refreshTokenBeforeCall })] : []));
    // The mock outlives a single run, so without this the run with 0 would still count the call
    // made by the run with 1.
    refreshTokenBeforeCall.mockClear();
    const order = of('order').pipe(core.withTokenRefresh(TestBed.inject(ApiAcquisitionService)));
    expect(await lastValueFrom(order)).toBe('order');
    expect(refreshTokenBeforeCall).toHaveBeenCalledTimes(times);
  });

  it('the loading overlay is hidden before the value is emitted', async () => {
    const overlays = setUp();
    // Set by hand, so the false read at the end comes from the operator.
    overlays.loading = true;
    await lastValueFrom(of(1).pipe(core.hideOverlayAfter(overlays)));
    expect(overlays.loading).toBe(false);
  });

  // Undefined stands for a callback without an answer, and it counts as a refusal just like false.
  it.each([true, false, undefined])(
    'the order continues only if the customer accepts the agreement: %s',
    async (answer) => {
      const overlays = setUp();
      const setup = { showAcceptTradingAgreement: true };
      // Not awaited yet: the stream waits for the customer, so awaiting it here would block before
      // the callback could be called. toArray collects all values, which also proves that exactly
      // one is emitted.
      const result = lastValueFrom(
        of(setup).pipe(core.requireTradingAgreement(TestBed.inject(core.InvestmentModalsService)), toArray()),
      );
      await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
      const { agreementType, callback } = overlays.modals[0].config.componentProps as {
        agreementType: string;
        callback(isAccepted?: boolean): void;
      };
      callback(answer);
      // Acceptance passes the same setup on, and a refusal gives null instead of an empty stream
      // or an error.
      expect([agreementType, await result]).toEqual(['TRADING', [answer ? setup : null]]);
    },
  );

  it("the customer must close the bank's message before the answer is used", async () => {
    const overlays = setUp();
    const translate = TestBed.inject(TranslateService);
    const seen = vi.fn();
    // The first value has a message and the second has none, which shows both paths and their
    // order in one stream.
    of({ message: 'Hej' }, { message: undefined })
      .pipe(core.alertOnMessage(translate, overlays, ({ message }) => message))
      .subscribe(seen);
    expect(overlays.alerts[0].config).toEqual({ message: 'Hej', okBtn: 'investment.message-alert.ok' });
    // Neither value has arrived, so the second waits behind the first although it has no message
    // itself.
    expect(seen).not.toHaveBeenCalled();
    // Even the answer false lets the values through, because the message only has to be closed,
    // not agreed to.
    overlays.alerts[0].answer(false);
    await vi.waitFor(() => expect(seen).toHaveBeenCalledTimes(2));
    expect(overlays.alerts).toHaveLength(1);
  });
});

test('the entity adapter changes the draft', () => {
  const entities = createEntityAdapter<{ id: string; name: string }>();
  const draft = entities.getInitialState();
  const adapter = new core.DraftEntityAdapter(entities);
  // The return values are ignored on purpose, as the adapter has to change the draft that it is
  // given.
  adapter.addMany(
    [
      { id: 'a', name: '1' },
      { id: 'b', name: '2' },
    ],
    draft,
  );
  adapter.updateOne({ id: 'a', changes: { name: '3' } }, draft);
  adapter.removeOne('b', draft);
  adapter.map((entity) => ({ ...entity, name: `${entity.name}!` }), draft);
  // Entity a goes from '1' to '3' by the update and to '3!' by the map. Entity b is removed before
  // the map, from the ids as well as the entities.
  expect(draft).toEqual({ ids: ['a'], entities: { a: { id: 'a', name: '3!' } } });
});

test('elements are removed from the page after their animation', async () => {
  @Component({
    imports: [core.FadeAnimationDirective, core.CollapseAnimationDirective, core.FadeOnAnimationDirective],
    template: `
      @if (isShown()) {
        <p fadeAnimation>a</p>
        <p collapseAnimation>b</p>
      }
      <b [fadeOnAnimation]="isShown()">c</b>
    `,
  })
  class Host {
    readonly isShown = signal(true);
  }
  TestBed.configureTestingModule({ providers: provideInvestmentTesting() });
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain('a');
  // Takes both paragraphs out of the template, while the b element stays in the DOM and merely
  // fades.
  fixture.componentInstance.isShown.set(false);
  await fixture.whenStable();
  // Polls because the paragraphs may stay in the DOM until their animations end. The text is then
  // just 'c'.
  await vi.waitFor(() => expect((fixture.nativeElement as HTMLElement).textContent?.trim()).toBe('c'));
});
