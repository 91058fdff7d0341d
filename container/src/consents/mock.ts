/*
 * Plays the bank's part for consents in mock mode. The state starts as a copy of the sample
 * consents, and the last part of a request's path names the group it is about. POST and DELETE
 * change the state through `answer`, and so do `changeConsent` and the users who start without
 * consents. Later reads and validations, as well as `hasConsented` and `consentedAt`, see these
 * changes.
 */
import { accountsOf, arrangeAccounts, isInEnglish } from '@tx-q7700/corvelle-sdk/mock';
import { type CreatedMockResponse, type MockData, type MockRequestInfo, mockState } from '../mock/contract';
import { inEnglish } from '../mock/english';
import type { Permission, PermissionGroupId, PermissionV2 } from './contract';
import { kelvoraPermissionsMock, permissionsMock } from './mock/permissions';
import { profileMockData } from './profile/mock';

/**
 * The clone is needed because `answer` writes into the questions. Without it, an answer would
 * change the sample data, and both banks use the same `records`. `answered` starts empty: the
 * sample answers don't count as given by the customer.
 */
const remember = (permissions: typeof permissionsMock) =>
  mockState(() => ({ ...structuredClone(permissions), answered: new Set<string>() }));
const usualConsents = remember(permissionsMock);
const kelvoraConsents = remember(kelvoraPermissionsMock);
type Consents = ReturnType<typeof usualConsents>;

/** The customer's consents, with the changes that he has made. */
const consents = (info: MockRequestInfo): Consents =>
  info.url.includes('kelvorabank') ? kelvoraConsents(info) : usualConsents(info);

const PATH = 'cvx/general/permissions';

/**
 * Works for all the paths below: `cvx/general/permissions/validate/cookie?a=1` loses its query and
 * gives `cookie`, and `group/transfers` gives `transfers`.
 */
const groupOf = ({ url }: MockRequestInfo) => url.split('?')[0].split('/').pop() as PermissionGroupId;

const isMarketing = (group: string): group is keyof Consents['marketing'] => group.startsWith('marketing');

/**
 * Marketing has its questions in sections, the other groups have a plain list. The result holds
 * the state's own objects, not copies, and `answer` relies on that to change them. A group without
 * sample data gives an empty list.
 */
function questionsOf(state: Consents, group: PermissionGroupId): (Permission | PermissionV2)[] {
  return isMarketing(group)
    ? state.marketing[group].sections.flatMap(({ permissions }) => permissions)
    : (state.records[group] ?? []);
}

function getGroup(info: MockRequestInfo): CreatedMockResponse {
  const group = groupOf(info);
  const { records, marketing } = consents(info);
  return { body: inLanguage(isMarketing(group) ? marketing[group] : (records[group] ?? [])) };
}

/**
 * Requests for consents ask for Danish. Usually the session replaces that by the customer's language, but mock mode has
 * no session.
 */
const inLanguage = <T>(body: T): T =>
  isInEnglish({})
    ? JSON.parse(JSON.stringify(body), (_, value) => (typeof value === 'string' ? inEnglish(value) : value))
    : body;

/**
 * One matching question is enough, so small print without an answer does no harm. A no to cookies
 * is valid, a no to `transfers` is not, and a group without questions is never valid.
 */
function validate(info: MockRequestInfo): CreatedMockResponse {
  const group = groupOf(info);
  const questions = questionsOf(consents(info), group);
  // For marketing and cookies any choice is valid. The other consents need a yes.
  const isChoice = isMarketing(group) || group === 'cookie';
  return {
    body: { valid: questions.some(({ answer }) => (isChoice ? answer?.answer !== undefined : answer?.answer)) },
  };
}

/**
 * Whether the customer has consented since the mock data was created. Partners then return data that they held back
 * before.
 */
export const hasConsented = (info: MockRequestInfo, group: PermissionGroupId): boolean =>
  consents(info).answered.has(group) && questionsOf(consents(info), group).some(({ answer }) => answer?.answer);

/** The time since which the customer has consented. Undefined if he has not. */
export function consentedAt(info: MockRequestInfo, group: PermissionGroupId): number | undefined {
  // Takes the first question with a yes. Until the customer answers, that is the fixed time of the
  // sample data.
  const given = questionsOf(consents(info), group).find(({ answer }) => answer?.answer);
  return given?.validFromTime?.epochMilli;
}
/**
 * Lets other mocks change a consent. The group is passed on, so the address in `info` doesn't have
 * to name it, and all questions of the group get the same answer.
 */
export const changeConsent = (info: MockRequestInfo, group: PermissionGroupId, isGiven: boolean): void =>
  answer(info, () => isGiven, group);

/**
 * The body is the list of answered questions, matched by id. A question that isn't in the list
 * loses its earlier answer, because `find` gives undefined for it.
 */
function save(info: MockRequestInfo): CreatedMockResponse {
  const sent = info.req.body as readonly Permission[];
  answer(info, (id) => sent.find((permission) => permission.id === id)?.answer?.answer);
  return { body: {} };
}

/**
 * Writes a no to each question instead of deleting the answers. For marketing, `validate`
 * therefore still reports a valid choice after a withdrawal.
 */
function withdraw(info: MockRequestInfo): CreatedMockResponse {
  answer(info, () => false);
  return { body: {} };
}

function answer(
  info: MockRequestInfo,
  answerOf: (id: string) => boolean | undefined,
  group: PermissionGroupId = groupOf(info),
): void {
  // The group is marked as answered even if `answerOf` gives undefined. `hasConsented` therefore
  // looks for a yes as well, and `unanswered` can use the mark to clear a group only once.
  const state = consents(info);
  const now = Date.now();
  state.answered.add(group);
  // Without this consent the bank removes the customer's accounts in other banks.
  if (group === 'external-accounts' && !questionsOf(state, group).some(({ id }) => answerOf(id)))
    arrangeAccounts(info, accountsOf(info));
  for (const question of questionsOf(state, group)) {
    // Both fields get new objects. The sample questions share one `validFromTime`, and the clone
    // keeps that sharing, so a change inside it would show in the other questions, too.
    question.answer = { number: question.answer?.number ?? 1, answer: answerOf(question.id), latestUpdate: now };
    // `slice` cuts off the final Z, because the times in the sample data have none.
    question.validFromTime = { epochMilli: now, utc: new Date(now).toISOString().slice(0, -1) };
  }
}

/** Simulates a customer who has not been asked before. */
const unanswered =
  (create: (info: MockRequestInfo) => CreatedMockResponse) =>
  (info: MockRequestInfo): CreatedMockResponse => {
    // Clears the sample answers on the first request for a group. After that the group counts as
    // answered, so what the customer saves later isn't cleared again.
    if (!consents(info).answered.has(groupOf(info))) answer(info, () => undefined);
    return create(info);
  };

const fails = { status: 500, body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Something went wrong!' } };

/**
 * The patterns for one method exclude each other, so that a group with its own test users isn't
 * caught by the general entry. `validate/cookie` is ruled out by the lookahead in the third
 * pattern, and the last GET pattern allows only `group/` before the name.
 */
export const permissionsMockData: MockData = {
  GET: [
    ...(profileMockData.GET ?? []),
    {
      urlPatternRegEx: `${PATH}/validate/terms-and-condition$`,
      defaultResponse: { create: validate, delayInMs: 200 },
      specificResponses: [
        { userid: 'Terms not accepted', response: { create: unanswered(validate) } },
        { userid: 'Terms can not be read', response: fails },
      ],
    },
    {
      urlPatternRegEx: `${PATH}/validate/cookie$`,
      defaultResponse: { create: validate, delayInMs: 200 },
      specificResponses: [{ userid: 'Cookies not chosen', response: { create: unanswered(validate) } }],
    },
    {
      urlPatternRegEx: `${PATH}/validate/(?!terms-and-condition$|cookie$)[-\\w]+$`,
      defaultResponse: { create: validate, delayInMs: 200 },
      specificResponses: [{ userid: 'No consents', response: { create: unanswered(validate) } }],
    },
    {
      urlPatternRegEx: `${PATH}/(group/)?[-\\w]+$`,
      defaultResponse: { create: getGroup, delayInMs: 400 },
      specificResponses: [
        { userid: 'No consents', response: { create: unanswered(getGroup) } },
        { userid: 'Consents can not be read', response: fails },
      ],
    },
  ],
  POST: [
    {
      urlPatternRegEx: `${PATH}/pensionsinfo$`,
      defaultResponse: { create: save },
      specificResponses: [{ userid: 'PensionsInfo - save consent fails', response: fails }],
    },
    {
      urlPatternRegEx: `${PATH}/(?!pensionsinfo$)[-\\w]+$`,
      defaultResponse: { create: save },
      specificResponses: [{ userid: 'Consents can not be saved', response: fails }],
    },
    {
      urlPatternRegEx: '/mit-hjem/revoke-consent$',
      defaultResponse: { body: {} },
      specificResponses: [{ userid: 'Mit Hjem - unavailable', response: fails }],
    },
  ],
  DELETE: [
    {
      urlPatternRegEx: `${PATH}/pensionsinfo$`,
      defaultResponse: { create: withdraw },
      specificResponses: [{ userid: 'PensionsInfo - delete consent fails', response: fails }],
    },
    {
      urlPatternRegEx: `${PATH}/(?!pensionsinfo$)[-\\w]+$`,
      defaultResponse: { create: withdraw },
      specificResponses: [{ userid: 'Consents can not be saved', response: fails }],
    },
  ],
};

export { nationalityAndTaxMockData } from './declarations/mock';
