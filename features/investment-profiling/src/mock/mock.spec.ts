/*
 * Tests the mock mode from the outside: openBank builds the handlers for a chosen user, and each
 * request goes straight to them through msw's getResponse, without a server. The handlers keep
 * profiles and flows in memory, so every openBank call starts a new session, and the requests
 * within a test build on each other in order. Further tests call the module selection and the
 * product adjustment directly.
 */
import { getResponse, http } from 'msw';
import { afterEach, expect, test } from 'vitest';
import type { FlowModule, FlowNavigation } from '../contract/flow';
import type { AccountProfileInfo, InvestmentProfileDetails, InvestmentProfilesOverview } from '../contract/profiles';
import { QuestionTypeEnum } from '../contract/questions';
import { mockHandlers } from '../mock';
import { chapterIds } from './answered-module';
import { ids } from './ids';
import { users } from './mock-users';
import { adjustProductBindingMock, productBindingMock } from './records/product-binding';
import { selectFlowModuleMock } from './select-flow-module-mock';

// Removes the user stored by openBank, so that no test starts with the choice of the one before.
afterEach(() => sessionStorage.clear());

/**
 * Has to fit the baseUrl given in openBank, since the handlers put that in front of their paths.
 */
const BASE = 'https://bank/cvx/investment-profiling/';

/** Starts a session. Returns a function that sends requests to the mock handlers. */
function openBank(user = '') {
  // Must come before mockHandlers is called, because the handlers read the current user once, when
  // they are created.
  sessionStorage.setItem('selectedMockUserId', user);
  // Holds just the two properties that mockHandlers takes from its argument, hence the cast below.
  const props = { baseUrl: 'https://bank/', mockApi: { rest: http } };
  const handlers = [...mockHandlers(props as unknown as Parameters<typeof mockHandlers>[0])];
  return async <T>(method: 'get' | 'post', path: string, body: object = {}): Promise<{ status: number; body: T }> => {
    // A Request with the method get must not have a body; its constructor would throw.
    const init = { method, ...(method === 'post' && { body: JSON.stringify(body) }) };
    const response = await getResponse(handlers, new Request(BASE + path, init));
    // Without this check, a wrong path would fail later with a less helpful error on undefined.
    if (!response) throw new Error(`Nothing answers ${method} ${path}.`);
    // A 204 response has no content, and parsing it as JSON would fail. Tests therefore see
    // undefined as the body.
    return { status: response.status, body: (response.status === 204 ? undefined : await response.json()) as T };
  };
}
/**
 * Runs when the file loads, so an id without a module already fails here.
 */
const modules = Object.values(ids).map((id) => selectFlowModuleMock(id));
/**
 * Pages without a question page, such as the chapter overview, add no questions.
 */
const questionsOf = ({ pages }: FlowModule) => pages.flatMap(({ questionPage }) => questionPage?.pageForm ?? []);

test('the first saved answer can select the module, otherwise the id selects it', () => {
  const save = (controlName: string) => ({ answers: [{ controlName, value: 1 }] });
  // 'nothing' is not a module id, so only the control name can lead to the tax module.
  expect(selectFlowModuleMock('nothing', save('taxAnswer')).id).toBe(ids.flowModuleTax);
  // The answer wins even over an id that is valid by itself.
  expect(selectFlowModuleMock(ids.flowModuleRiskId, save('purposeAnswer'))).toBe(
    selectFlowModuleMock(ids.flowModuleChapterId),
  );
  expect(selectFlowModuleMock(ids.flowModuleRiskId, { answers: [] }).id).toBe(ids.flowModuleRiskId);
  // Plain objects inherit toString, so a lookup that did not exclude inherited members would
  // return a function instead of failing.
  expect(() => selectFlowModuleMock('toString')).toThrow('Flow module mock not available');
});

test('each bank offers different products for a profile', () => {
  expect(adjustProductBindingMock('https://api.orvl.example')).toEqual({ ...productBindingMock, showPension: false });
  const kelvorabank = adjustProductBindingMock('kelvorabank');
  expect([kelvorabank.accounts.accounts, kelvorabank.custodyAccounts.accounts]).toEqual([[], []]);
  expect(kelvorabank.pensionInsurance).not.toHaveProperty('insuranceNo');
  const { accounts, custodyAccounts, pensionInsurance } = adjustProductBindingMock('mirentade');
  expect([accounts, custodyAccounts, pensionInsurance].map(({ hasFailure }) => hasFailure)).toEqual([true, true, true]);
  // A name without special rules gets the record unchanged.
  expect(adjustProductBindingMock('fenhaven')).toEqual(productBindingMock);
});

test('the modules contain every type of question, with all required limits', () => {
  const questions = modules.flatMap(questionsOf);
  // Comparing sets works both ways: a type that no module uses fails, and so does a type outside
  // the enum.
  expect(new Set(questions.map(({ questionType }) => questionType))).toEqual(new Set(Object.values(QuestionTypeEnum)));
  // The control name is passed as the message, so a failure tells which question lacks a limit.
  for (const { questionType, validation, controlName } of questions)
    if ([QuestionTypeEnum.MultipleSelect, QuestionTypeEnum.Date].includes(questionType))
      expect([validation?.minValue?.value, validation?.maxValue?.value], controlName).toEqual([
        expect.any(Number),
        expect.any(Number),
      ]);
});

test('a customer answers all chapters with a break, gets a profile and activates it', async () => {
  const ask = openBank(users.withoutProfiles);
  // This user starts with no profiles, so the request creates one and opens it at the intro.
  const { body: start } = await ask<FlowNavigation>('post', 'risk-profiling');
  expect(start.flowModule?.id).toBe(ids.flowModuleIntroId);
  const save = (id: string, answers: object, flowId = start.flowId) =>
    ask<FlowModule>('post', `flow-modules/${id}/answers?flowId=${flowId}`, {
      answers: Object.entries(answers).map(([controlName, value]) => ({ controlName, value })),
    });
  const { body: named } = await save(ids.flowModuleIntroId, { profileName: 'Sommerhus' });
  expect(questionsOf(named)[0].defaultValue).toBe('Sommerhus');
  // Marks the intro as completed. Without this the second start would open the intro again instead
  // of the chapters.
  await ask('post', `flows/${start.flowId}/continue`);
  // Ends only the flow. The profile keeps its name and its completed modules, which makes the
  // break possible.
  await ask('post', `flows/${start.flowId}/end`);

  const { body: overview } = await ask<InvestmentProfilesOverview>('get', 'profiles');
  const [{ investmentProfileId, name, userActions }] = overview.prioritizedProfiles!;
  expect([name, userActions?.[0].action]).toEqual(['Sommerhus', 'CONTINUE_RISK_PROFILING']);
  const { body: again } = await ask<FlowNavigation>('post', `risk-profiling/${investmentProfileId}/continue`);
  expect(again.flowModule?.id).toBe(ids.flowModuleChapterId);
  for (const id of chapterIds) {
    // Opening a module makes it the current one of the flow, and continue completes the current
    // one. Without this request the chapter would not be completed.
    await ask('get', `flow-modules/${id}?flowId=${again.flowId}`);
    // Only the risk level is sent. The remaining questions rely on their default values, which
    // continue takes over as answers.
    if (id === ids.flowModuleRiskId) await save(id, { riskLevel: '5' }, again.flowId);
    const { body: next } = await ask<FlowNavigation>('post', `flows/${again.flowId}/continue`);
    const { buttons, summary } = next.flowModule!.pages[0].chapterPage!;
    expect(buttons.find(({ flowModuleId }) => flowModuleId === id)?.completed).toBe(true);
    // Both values are true until the last chapter is done: the last button is locked and the
    // summary is missing. After the last chapter both must be false.
    expect([buttons.at(-1)!.locked, !summary]).toEqual(Array(2).fill(id !== chapterIds.at(-1)));
  }
  // Saving does not move the flow, so it still stands at the chapter overview, from which the next
  // continue reaches the receipt.
  await save(ids.flowModuleChapterId, { purposeAnswer: 'ANSWERED' }, again.flowId);
  const { body: receipt } = await ask<FlowNavigation>('post', `flows/${again.flowId}/continue`);
  expect(receipt.flowModule?.id).toBe(ids.flowModuleReceipt);
  expect((await ask<FlowNavigation>('post', `flows/${again.flowId}/continue`)).body.endProfiling).toBe(true);

  // Fetches the details at each call, so that the checks before and after the activation see the
  // current state.
  const actions = async () =>
    (await ask<InvestmentProfileDetails>('get', `profiles/${investmentProfileId}`)).body.userActions!.map(
      ({ button }) => button.action,
    );
  expect(await actions()).toContain('ACTIVATE_PROFILE');
  const answers = [{ controlName: 'followUpDateAnswer', value: '2032-06-14T22:00:00Z' }];
  // Without a profileNameAnswer, the activation leaves the name as it is.
  expect((await ask('post', `profiles/${investmentProfileId}/activation`, { answers })).status).toBe(204);
  expect(await actions()).not.toContain('ACTIVATE_PROFILE');
});

test('an account shows the profile that it belongs to', async () => {
  const ask = openBank();
  const profileOf = async (id: string) => (await ask<AccountProfileInfo>('get', `accounts/${id}/profile`)).body;
  expect(await profileOf('custody-1')).toMatchObject({ investmentProfileId: '123', header: 'Frie midler' });
  // An account outside all profiles is answered with 204, not 404, hence the undefined body.
  expect(await profileOf('custody-3')).toBeUndefined();
  // The sent lists replace the earlier choice in each group. Account number 1002003111 has the
  // public id custody-3, so custody-1 loses its profile and custody-3 gains it.
  await ask('post', 'profiles/123/product-binding', {
    custodyAccounts: [{ regNo: '4217', accountNo: '1002003111' }],
    accounts: [],
  });
  expect(await profileOf('custody-1')).toBeUndefined();
  expect(await profileOf('custody-3')).toMatchObject({ investmentProfileId: '123' });
});

test('changed sustainability preferences are kept', async () => {
  const ask = openBank();
  const wishes = async () => {
    const { overview } = (await ask<InvestmentProfileDetails>('get', 'profiles/123')).body;
    return overview.adjustedEsgV2Profile!.details!.map(({ value }) => value.title);
  };
  const change = (answers: object) => ask('post', 'profiles/123/esg-preferences', { answers });
  // Half of 20 percent gives the 10 in '50 % (10 %)'. The answer 'unknown' is not an option, so
  // the last row keeps the record's selection, and 'Ja' also comes from the record because that
  // question is not sent.
  await change({ sustainablePercentage: '20', environmentalGoals: '50', c02: 'noOpinion', fossileFuels: 'unknown' });
  expect(await wishes()).toEqual(['Ja', '20 %', '50 % (10 %)', 'Ingen holdning', 'Moderat begrænsning']);
  // The other answers remain stored, but a no reduces the details to a single row.
  await change({ sustainableInvestment: 'no' });
  expect(await wishes()).toEqual(['Nej']);
});
