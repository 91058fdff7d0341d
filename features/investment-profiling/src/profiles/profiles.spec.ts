/*
 * Tests the profile pages, modals, effects and the change service together with the store and a
 * fake gateway, from an action or a click to the requests and what is shown. The spies for modals,
 * telemetry and navigation are shared and cleared before each test, while TestBed builds its
 * services anew. Several tests rely on requests without a prepared answer failing. Where the order
 * of answers matters, hold keeps one back until the test releases it.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { NAVIGATE_API, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { ModalRef } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import {
  type AnswerProfile,
  type BindableAccount,
  FlowActions,
  type FlowNavigation,
  type InvestmentProfilesOverview,
  PageTypeEnum,
  ProfileActions,
  PROFILING_MODALS,
  type ProfilingModalProps,
  QuestionTypeEnum,
  selectFlowState,
  USER_ACTION_HANDLER,
} from '../contract';
import { provideProfilingTesting } from '../testing';
import { EsgPreferencesAnswerDetailsComponent } from './details/esg-preferences-answer-details.component';
import { ProfileAnswerDetailsComponent } from './details/profile-answer-details.component';
import { InvestmentProfileInfoComponent } from './investment-profile-info.component';
import { EsgPreferencesModalComponent } from './modals/esg-preferences-modal.component';
import { ProductBindingModalComponent } from './modals/product-binding-modal.component';
import { ProfileActivationModalComponent } from './modals/profile-activation-modal.component';
import { UserActionModalComponent } from './modals/user-action-modal.component';
import { InvestmentProfilesOverviewPageComponent } from './overview/investment-profiles-overview-page.component';
import { ProfileChangeService } from './profile-change.service';
import { ProfilesEffects } from './profiles.effects';
import { selectDetailsState } from './profiles.state';
import { RiskProfilingActions } from './risk-profiling.actions';
import { RiskProfilingEffects } from './risk-profiling.effects';
import { TranslateObjectArrayPipe } from './translate-object-array.pipe';

const BASE = 'cvx/investment-profiling';
/**
 * Both resolve at once, so openFlow finishes without a modal. The end of a flow is played by
 * calling the callback from the recorded props.
 */
const modals = {
  showFlowModuleModal: vi.fn((_module: unknown, _props: ProfilingModalProps) => Promise.resolve()),
  showFlowInModalV2: vi.fn((_id: string, _props: ProfilingModalProps) => Promise.resolve()),
};
const telemetry = { trackError: vi.fn(), trackUserAction: vi.fn(), trackEvent: vi.fn() };
const navigateToId = vi.fn();
/**
 * A function rather than a constant, because each test gets new instances from TestBed.
 */
const gateway = () => TestBed.inject(FakeGateway);
const overlays = () => TestBed.inject(FakeOverlays);
const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
/**
 * Method and path in the order of sending, without the bodies.
 */
const requests = () => gateway().requests.map(({ request }) => request);
/**
 * Waits 20 ms, so that effects and promises that nobody awaits can finish before a test checks
 * them.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

beforeEach(() => {
  // The spies outlive a single test. Without this, earlier calls would count in checks such as
  // toHaveBeenCalledOnce.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideProfilingTesting(),
      provideEffects(ProfilesEffects, RiskProfilingEffects),
      provideModal(),
      provideApi(NAVIGATE_API, { navigateToId }),
      { provide: PROFILING_MODALS, useValue: modals },
      { provide: TELEMETRY_STRATEGY, useValue: telemetry },
    ],
  });
});

/**
 * Creates a component and returns the means to inspect it. A later call of set changes just the
 * inputs it names.
 */
async function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  const set = async (changed: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(changed)) fixture.componentRef.setInput(name, value);
    // Lets rendering finish, so that the queries after it see the new inputs.
    await fixture.whenStable();
  };
  // Comes before the first wait, because reading a required input that has no value throws.
  await set(inputs);
  const element = fixture.nativeElement as HTMLElement;
  // Queries the element on each call, so the result shows the state at that moment.
  const texts = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  return { fixture, element, texts, set };
}

/**
 * Names its module by id only, so openFlow hands the string "intro" to the modal.
 */
const flow: FlowNavigation = { flowId: 'flow-1', flowModuleId: 'intro' };
const item = (title: string, value: string) => ({ label: { title }, value: { title: value } });

test('two quick clicks start one profile, and a failure shows a message', async () => {
  // Keeps the first request open while the second click arrives. Otherwise it might already be
  // over, and a second request would be legitimate.
  const release = gateway().hold(`POST ${BASE}/risk-profiling`);
  dispatch(RiskProfilingActions.startRiskProfiling());
  dispatch(RiskProfilingActions.startRiskProfiling());
  await settled();
  expect(overlays().loading).toBe(true);
  await release(flow);
  await settled();
  expect(requests()).toEqual([`POST ${BASE}/risk-profiling`]);
  expect(modals.showFlowModuleModal.mock.calls).toMatchObject([
    ['intro', { autoProceed: true, showCloseAlert: false }],
  ]);
  expect(overlays().loading).toBe(false);

  // No answer is prepared for editing, so this request fails.
  dispatch(RiskProfilingActions.editRiskProfiling());
  await settled();
  expect(overlays().toasts).toEqual([
    { message: 'investmentProfiling.error.general', durationInMs: 5000, messageType: 'warning' },
  ]);
  // This is still the call from the successful start; the failed edit has opened nothing.
  expect(modals.showFlowModuleModal).toHaveBeenCalledOnce();
  expect(overlays().loading).toBe(false);
});

test('a flow that is already open is not replaced by a new one', async () => {
  const flowModule = { id: 'plan', pages: [] };
  // Puts an open flow into the store without any request.
  dispatch(FlowActions.setFlowModule({ flowModule }));
  dispatch(RiskProfilingActions.editRiskProfiling());
  await settled();
  expect(requests()).toEqual([]);
  expect(overlays().toasts).toHaveLength(1);
  // toBe compares the reference, so even an equal copy of the module would fail.
  expect(TestBed.inject(Store).selectSignal(selectFlowState)().flowModule).toBe(flowModule);
});

test('a flow is opened by its module, or else by its profile; without both nothing opens', async () => {
  const start = async (data: object, investmentProfileId?: string) => {
    dispatch(ProfileActions.startFlowModule({ data: data as FlowNavigation, investmentProfileId }));
    await settled();
  };
  const flowModule = { id: 'plan', pages: [] };
  // Offers all three ways at once. The complete module wins over its id and over the profile.
  await start({ flowId: '1', flowModule, flowModuleId: 'intro' }, '123');
  expect(modals.showFlowModuleModal.mock.lastCall![0]).toEqual(flowModule);
  // Without a module the profile id decides.
  await start({ flowId: '1' }, '123');
  expect(modals.showFlowInModalV2.mock.lastCall![0]).toBe('123');
  expect(telemetry.trackError).not.toHaveBeenCalled();
  // With nothing to open, the problem goes to telemetry, and the customer sees no toast.
  await start({ flowId: '1' });
  expect(telemetry.trackError).toHaveBeenCalledOnce();
  expect(overlays().toasts).toEqual([]);

  // Rejects the next call only; after that the spy resolves again.
  modals.showFlowInModalV2.mockRejectedValueOnce(new Error('Another flow is open'));
  // Sets the flag by hand, so that the last check proves that openFlow clears it after a failure
  // too.
  dispatch(ProfileActions.isLoading({ isLoading: true }));
  await start({ flowId: '1' }, '123');
  expect(overlays().toasts).toHaveLength(1);
  expect(TestBed.inject(Store).selectSignal(selectDetailsState)().isLoading).toBe(false);
});

test('the current page is loaded again when a flow ends', async () => {
  const end = async () => {
    dispatch(ProfileActions.startFlowModule({ data: flow }));
    await settled();
    // Forgets the requests made so far, so that just those caused by the callback are returned.
    gateway().requests.length = 0;
    modals.showFlowModuleModal.mock.lastCall![1].callback!();
    await settled();
    return requests();
  };
  // No context has been set yet, so there is no page to load again.
  expect(await end()).toEqual([]);
  dispatch(ProfileActions.setContext({ context: 'overview', investmentProfileId: '123' }));
  // In the overview context the whole list is fetched, even though a profile id is set as well.
  expect(await end()).toEqual([`GET ${BASE}/profiles`]);
  dispatch(ProfileActions.setContext({ context: 'details', investmentProfileId: '123' }));
  expect(await end()).toEqual([`GET ${BASE}/profiles/123`]);
});

test('the details of one profile are never shown on the page of another', async () => {
  const profile = (investmentProfileId: string, name?: string) => ({
    investmentProfileId,
    name,
    overview: { riskProfile: { details: [] } },
    answers: [],
  });
  const state = TestBed.inject(Store).selectSignal(selectDetailsState);
  const load = async (id: string) => {
    dispatch(ProfileActions.loadInvestmentProfileDetails({ id }));
    await settled();
  };
  // Holds back the first request for profile 1, so that its outdated answer can arrive last.
  const release = gateway().hold(`GET ${BASE}/profiles/1`);
  gateway().answers[`GET ${BASE}/profiles/2`] = profile('2');
  await load('1');
  // The profile has changed since the first request.
  gateway().answers[`GET ${BASE}/profiles/1`] = profile('1', 'New');
  // The hold covers one request. This second one gets the new answer right away.
  await load('1');
  expect(state().profile?.name).toBe('New');
  await load('2');
  // The outdated answer arrives while profile 2 is shown. Its request was dropped long before, so
  // the state must stay as it is.
  await release(profile('1'));
  expect(state()).toEqual({ id: '2', profile: profile('2'), isLoading: false });
  // No answer is prepared for profile 3. Besides the error, the state must have lost the data of
  // profile 2.
  await load('3');
  expect(state()).toMatchObject({ id: '3', profile: undefined, error: { status: 404 } });
});

test('the overview shows the profiles, a button to create one, or an explanation', async () => {
  const { fixture, texts, element } = await show(InvestmentProfilesOverviewPageComponent);
  // The first load has failed for lack of an answer, so the page offers a reload without having
  // any overview.
  expect(element.querySelector('#error-reload-btn')).not.toBeNull();
  // Puts an overview into the store through the success action, without a request, and sums up
  // what the page then shows.
  const load = async (overview: InvestmentProfilesOverview) => {
    dispatch(ProfileActions.loadInvestmentProfilesSuccess({ overview }));
    await fixture.whenStable();
    return {
      cards: texts('tmq-oip-profile-card h2'),
      hasDivider: element.querySelector('hr') !== null,
      isEmpty: element.querySelector('tmq-oip-overview-empty kit-empty-state') !== null,
      actions: texts('tmq-oip-user-actions button'),
    };
  };
  const profile = (name: string) => ({ investmentProfileId: name, name });
  // The result of a page with nothing on it. Each case below adds only what differs.
  const nothing = { cards: [], hasDivider: false, isEmpty: false, actions: [] };
  expect(await load({ prioritizedProfiles: [profile('A')], generalProfiles: [profile('B')] })).toEqual({
    ...nothing,
    cards: ['A', 'B'],
    hasDivider: true,
  });
  // A single group needs no divider.
  expect(await load({ generalProfiles: [profile('B')] })).toEqual({ ...nothing, cards: ['B'] });
  // One list is empty and the other missing, which the page doesn't count as empty: no cards, but
  // no explanation either.
  expect(await load({ prioritizedProfiles: [] })).toEqual(nothing);
  expect(await load({})).toEqual({ ...nothing, isEmpty: true });
  // With two empty lists the explanation would appear, but an available action takes its place.
  const userActions = [{ button: { action: 'START_RISK_PROFILING', btnText: 'New' } }];
  expect(await load({ prioritizedProfiles: [], generalProfiles: [], userActions })).toEqual({
    ...nothing,
    actions: ['New'],
  });

  dispatch(ProfileActions.loadInvestmentProfilesFailure({ error: new Error('Offline') }));
  await fixture.whenStable();
  // The failed load keeps the previous overview, so its button is still there beside the error.
  expect(texts('tmq-oip-user-actions button')).toEqual(['New']);
  // Prepared only now, so that trying again succeeds where the first load failed.
  gateway().answers[`GET ${BASE}/profiles`] = { generalProfiles: [profile('C')] };
  element.querySelector<HTMLElement>('[data-testid=try-again]')!.click();
  await settled();
  await fixture.whenStable();
  expect(texts('tmq-oip-profile-card h2')).toEqual(['C']);
  expect(element.querySelector('tmq-oip-error-component')).toBeNull();
});

test('a profile shows its active and recommended versions, but only if the server sends them', async () => {
  const profile: AnswerProfile = { id: null, title: 'Low', description: '', flags: [], details: [item('Time', '5')] };
  const { element, texts, set } = await show(ProfileAnswerDetailsComponent, {
    profile,
    profileType: 'investment',
    title: 'Risk',
  });
  // Pairs each heading with its expanded state. The attribute is the fallback where the DOM lacks
  // the ariaExpanded property.
  const expandables = () =>
    [...element.querySelectorAll('kit-expandable > button')].map((button) => [
      button.textContent.trim(),
      button.ariaExpanded ?? button.getAttribute('aria-expanded'),
    ]);
  // The profile has an empty description and no flags, and no other versions are given, so none of
  // these elements may appear.
  expect([texts('.description, tmq-oip-flag, tmq-oip-user-actions'), expandables()]).toEqual([[], []]);
  await set({ activeProfile: profile, recommendedProfile: profile });
  expect(expandables()).toEqual([
    ['investmentProfileDetails.activeRiskProfile', 'false'],
    ['investmentProfileDetails.recommendedRiskProfile', 'true'],
  ]);
  // Without a title the component shows nothing, although its profiles are still set.
  await set({ title: '' });
  expect(element.textContent.trim()).toBe('');

  const esg = await show(EsgPreferencesAnswerDetailsComponent, { adjustedESGProfile: profile });
  expect(esg.texts('h3')).toEqual(['investmentProfileDetails.esg.yourEsgAnswers']);
  // The customer's own profile changes the heading and doesn't add a second one.
  await esg.set({ customerESGProfile: profile });
  expect(esg.texts('h3')).toEqual(['investmentProfileDetails.esg.chosenInvestmentStrategy']);
});

test('the card of an account never shows the profile of the previous account', async () => {
  // The header doubles as the profile id, so the navigation below shows which card was clicked.
  const info = (header: string) => ({ investmentProfileId: header, header, riskTitle: 'Risk', esgTitle: 'ESG' });
  gateway().answers[`GET ${BASE}/accounts/a/profile`] = info('A');
  // A 204 has no body. The account then shows neither a profile nor a failure.
  gateway().answers[`GET ${BASE}/accounts/none/profile`] = new Response(null, { status: 204 });
  const { element, texts, set } = await show(InvestmentProfileInfoComponent, { accountId: 'a' });
  expect(texts('h3')[0]).toBe('A');
  element.querySelector<HTMLElement>('kit-card')!.click();
  await settled();
  expect(navigateToId).toHaveBeenCalledWith('investment.profiles.details', { url: 'A' });
  // Each account without a profile follows "a", so anything left over from "a" would show up as
  // headings. No answer is prepared for "failing".
  for (const accountId of ['none', 'a', 'failing', 'a', undefined]) {
    await set({ accountId });
    expect(texts('h3')).toHaveLength(accountId === 'a' ? 3 : 0);
    expect(texts('kit-failed')).toHaveLength(accountId === 'failing' ? 1 : 0);
  }
  // The answer for "slow" is released only after the switch back to "a", and it must not replace
  // that card.
  const release = gateway().hold(`GET ${BASE}/accounts/slow/profile`);
  await set({ accountId: 'slow' });
  await set({ accountId: 'a' });
  await release(info('Slow'));
  expect(texts('h3')[0]).toBe('A');
});

test('accounts that can’t be loaded are not removed from the profile', async () => {
  // Selected and enabled, unless the test says otherwise.
  const account = (accountNo: string, rest: Partial<BindableAccount> = {}): BindableAccount => ({
    regNo: '1',
    accountNo,
    selected: true,
    disabled: false,
    data: item(accountNo, ''),
    ...rest,
  });
  // Both limits are 8, so only a number of exactly eight digits is accepted.
  const pensionInsurance = { hasFailure: false, description: '', inputPlaceholder: '', minValue: 8, maxValue: 8 };
  const { element, set, fixture } = await show(ProductBindingModalComponent, {
    investmentProfileId: '123',
    binding: {
      buttonText: 'Save',
      showCustodyAccounts: true,
      showAccounts: true,
      showPension: true,
      custodyAccounts: { hasFailure: true, description: '', accounts: [] },
      // Some accounts were loaded, and the customer can select them.
      accounts: {
        hasFailure: true,
        description: '',
        accounts: [account('2'), account('3', { disabled: true }), account('4', { selected: false })],
      },
      pensionInsurance,
    },
  });
  // Clicks the button and returns the body of the latest request, which is undefined as long as
  // nothing has been sent.
  const save = async () => {
    document.querySelector<HTMLElement>('.kit-footer button, kit-footer button')!.click();
    await settled();
    return gateway().requests.at(-1)?.body;
  };
  const field = element.querySelector<HTMLInputElement>('#insurance-number')!;
  // A stub, because a simulated DOM may lack this method.
  field.scrollIntoView = vi.fn();
  const type = async (text: string) => {
    field.value = text;
    // Setting the value in code fires no event, so the one that the template listens to is sent by
    // hand.
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  // One digit short: the click must not send anything.
  await type('1234567');
  expect(await save()).toBeUndefined();
  await type('12345678');
  // Account 3 is disabled but selected, so it stays bound. Account 4 isn't selected and is left
  // out.
  const chosen = ['2', '3'].map((accountNo) => ({ regNo: '1', accountNo }));
  // The custody accounts failed with nothing loaded, so they are missing from the body. The other
  // list failed too, but has some accounts, so its selection is sent.
  expect(await save()).toEqual({ accounts: chosen, insuranceNo: '12345678' });
  // Saving has failed: the modal stays open, and the customer can try again.
  expect(overlays().toasts).toMatchObject([{ messageType: 'warning' }]);
  expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(false);
  // From here on the same request succeeds.
  gateway().answers[`POST ${BASE}/profiles/123/product-binding`] = new Response(null, { status: 204 });
  // Changes no input and only waits until the view has caught up with the failed attempt.
  await set({});
  // The customer has opened another profile. Saving now reloads that one.
  dispatch(ProfileActions.setContext({ context: 'details', investmentProfileId: '124' }));
  await save();
  expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true);
  // The reload follows the context at the time of closing, not profile 123, which the modal has
  // changed.
  expect(requests().at(-1)).toBe(`GET ${BASE}/profiles/124`);
});

test('activating a profile sends the answers of its modal, and puts none into the store', async () => {
  const buttons = [{ id: 'x', title: 'X' }];
  const question = {
    controlName: 'a',
    questionType: QuestionTypeEnum.SingleSelectButton,
    singleSelectButtonForm: { buttonConfig: { selectable: true }, buttons },
  };
  const page = { pageType: PageTypeEnum.Question, questionPage: { pageForm: [question] } };
  const { element, fixture } = await show(ProfileActivationModalComponent, { investmentProfileId: '123', page });
  // Selecting the button gives the control "a" the button's id, "x", as its value.
  element.querySelector<HTMLElement>('tmq-oip-button-list kit-item')!.click();
  await fixture.whenStable();
  document.querySelector<HTMLElement>('#nextPage-button')!.click();
  await settled();
  expect(gateway().requests.at(-1)).toMatchObject({
    request: `POST ${BASE}/profiles/123/activation`,
    body: { answers: [{ controlName: 'a', value: 'x' }] },
  });
  // The answers stay in the modal's own form, so the flow state in the store has none.
  expect(TestBed.inject(Store).selectSignal(selectFlowState)().answers).toBeNull();
});

test('only the visible questions about sustainability are sent', async () => {
  // Puts the selected answer last, so that a modal that simply took the first one would fail.
  const ask = (id: string, selected: string, ...others: string[]) => ({
    id,
    title: id,
    answers: [...others, selected].map((answer) => ({ id: answer, text: answer, selected: answer === selected })),
  });
  const preferences = {
    esgInInvestment: ask('wanted', 'yes', 'no'),
    si: ask('share', '20', '10'),
    taxonomy: ask('goals', '50', '30'),
    paiIndicators: [ask('fuels', 'limit', 'any')],
  };
  const { element, fixture } = await show(EsgPreferencesModalComponent, { investmentProfileId: '123', preferences });
  const choose = async (field: string, value: string) => {
    // Plays the change event of an Ionic field, which carries the new value in its detail.
    element.querySelector(field)!.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
    await fixture.whenStable();
  };
  const save = async () => {
    document.querySelector<HTMLElement>('kit-footer button, .kit-footer button')!.click();
    await settled();
    return gateway().requests.at(-1)!.body;
  };
  // Changes the goals from 50 to 30. The other answers are sent as they were preselected.
  await choose('#taxonomy-answer', '30');
  expect(await save()).toEqual({ answers: { wanted: 'yes', share: '20', goals: '30', fuels: 'limit' } });
  // Hides the remaining questions. Their answers must go too, even the 30 that the customer has
  // just chosen.
  await choose('#esg-in-investment', 'no');
  expect(await save()).toEqual({ answers: { wanted: 'no' } });
});

test('after a failed change, the page is loaded again when the modal closes', async () => {
  // Modals provide this service themselves, so the test has to add it. This must come before the
  // first inject, after which TestBed can't be configured any more.
  TestBed.configureTestingModule({ providers: [ProfileChangeService] });
  const change = TestBed.inject(ProfileChangeService);
  dispatch(ProfileActions.setContext({ context: 'details', investmentProfileId: '123' }));
  // No answer is prepared for the activation, so saving fails and the modal stays open.
  await change.save('123', [], TestBed.inject(InvestmentProfilingService).activateProfile('123', []), 'saved');
  // Closes the modal from outside. This settles the closed promise, on which save has hung the
  // reload.
  await (TestBed.inject(ModalRef) as FakeModalRef).dismiss();
  await settled();
  expect(requests()).toEqual([`POST ${BASE}/profiles/123/activation`, `GET ${BASE}/profiles/123`]);
});

test('a selected action runs before its modal closes, and no other modal closes', async () => {
  const handler = TestBed.inject(USER_ACTION_HANDLER);
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  // The check sits inside the handler, so it looks at the modal at the very moment the action
  // runs. The click reaches the button first and then bubbles up to the element that closes the
  // modal.
  const handle = vi.spyOn(handler, 'handle').mockImplementation(() => expect(modal.isClosed).toBe(false));
  // Opened after the first modal and so above it. Closing the topmost modal would hit this one.
  const other = overlays().showModal({ component: UserActionModalComponent }) as FakeModalRef;
  const button = { action: 'BIND_PRODUCTS', btnText: 'Bind' };
  const { element } = await show(UserActionModalComponent, { title: 'Actions', actions: [{ button }] });
  element.querySelector('button')!.click();
  // The list of actions passes no modal context, hence undefined.
  expect(handle).toHaveBeenCalledWith(button, undefined);
  expect([modal.isClosed, other.isClosed]).toEqual([true, false]);
});

test('an unknown action shows a message', () => {
  // No handling exists for this action, so a message has to tell the customer.
  TestBed.inject(USER_ACTION_HANDLER).handle({ action: 'SELL_PROFILE', btnText: 'Sell' }, 'details');
  expect(overlays().toasts).toMatchObject([{ message: 'investmentProfiling.error.unknownAction' }]);
});

test("records are translated in one request, and the original records don't change", async () => {
  // Gives the pipe an injection context, which it would otherwise get from a template.
  const pipe = TestBed.runInInjectionContext(() => new TranslateObjectArrayPipe());
  // Both the array and the record are frozen. Writing to either throws in strict mode, so a pipe
  // that changed its input would fail.
  const records = Object.freeze([Object.freeze({ title: 'a', text: 'b', id: 1 })]);
  // The test translations return the keys themselves, so the result equals the input.
  expect(await firstValueFrom(pipe.transform(records, ['title', 'text']))).toEqual(records);
  // Missing records give an empty list instead of an error.
  expect(await firstValueFrom(pipe.transform(undefined, 'title' as never))).toEqual([]);
});
