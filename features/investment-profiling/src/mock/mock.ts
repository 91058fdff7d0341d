/*
 * Answers the REST calls of investment profiling from memory. Each call of mockHandlers creates
 * its own profiles, flows and flags, which its handlers share through the closure. Starting a flow
 * ties it to a profile; saving merges answers into that profile, and continuing completes the
 * module sent last, until all chapters are done and the receipt follows. Activation then stores
 * the risk found from the answers, and the profile routes read the result through toSummary,
 * toAccountInfo and toDetails.
 */
import { currentMockUser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { urls } from '../api/urls';
import type { FlowModule, FlowNavigation, SavedAnswer } from '../contract/flow';
import type { EsgAnswers, InvestmentProfilesOverview, ProductBindingChoice } from '../contract/profiles';
import { type Answers, chapterIds, findRiskProfile, toAnsweredModule } from './answered-module';
import { ids } from './ids';
import { changeEsg, createMockProfile, type MockProfile, toAccountInfo, toDetails, toSummary } from './mock-profile';
import { users } from './mock-users';
import { INCOME_ADDRESS } from './modules/wealth';
import { activationMock } from './records/activation';
import { appRatingMock } from './records/app-rating';
import { createMockProfiles } from './records/profiles';
import { adjustProductBindingMock } from './records/product-binding';
import { selectFlowModuleMock } from './select-flow-module-mock';

/**
 * Refers to the same profile object as the list of profiles, so answers saved through a flow are
 * kept when the flow is ended.
 */
interface MockFlow {
  readonly id: string;
  readonly profile: MockProfile;
  /** The id of the module that was sent last. */
  current: string;
}
/**
 * The body of both the save and the activation request. A missing list counts as no answers.
 */
interface Saved {
  answers?: SavedAnswer[];
}

const MONTHLY_INCOME = 31_250;
/** The public ids of accounts, by account number. */
const publicIds: Readonly<Record<string, string>> = {
  '1002003037': 'custody-1',
  '1002003074': 'custody-2',
  '1002003111': 'custody-3',
};

/**
 * Also serves as the reply when there is nothing to show, such as an account without a profile.
 */
const done = () => new Response(null, { status: 204 });
const notFound = () => new Response(null, { status: 404 });
const failed = (message = '') => Response.json({ message }, { status: 500 });
const refused = () => Response.json({ message: 'Profiling not allowed' }, { status: 409 });
/**
 * If a control name occurs twice, the last value wins.
 */
const toRecord = (answers: readonly SavedAnswer[] = []): Answers =>
  Object.fromEntries(answers.map(({ controlName, value }) => [controlName, value]));

/** Each session has its own profiles and flows, which the customer can change. */
export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => {
  // Read once per call of mockHandlers, so choosing another user takes effect only when the
  // handlers are created again.
  const user = currentMockUser();
  const isWithoutProfiles = [users.withoutProfiles, users.notOffered].includes(user);
  const profiles: MockProfile[] = isWithoutProfiles ? [] : createMockProfiles();
  const flows = new Map<string, MockFlow>();
  /** Answers to modules that were opened without a flow. */
  let looseAnswers: Answers = {};
  // Ids of the modules whose first save has already failed for the user savedLater. Each module
  // fails once, independently of the others.
  const refusedSaves = new Set<string>();
  let isRated = false;

  // Turns placeholders in braces into path parameters for the handlers: '{flowId}' becomes
  // ':flowId', which then arrives as params['flowId'].
  const address = (url: string) => baseUrl + url.replace(/\{(\w+)}/g, ':$1');
  const profileOf = (params: Record<string, string>) => profiles.find(({ id }) => id === params['investmentProfileId']);
  // Undefined if the request names no flow or one that has ended. Callers then work with
  // looseAnswers instead of reporting an error.
  const flowOf = (request: Request) => flows.get(new URL(request.url).searchParams.get('flowId') ?? '');

  /** Returns a profile without any completed module, or else creates one. */
  function createProfile(): MockProfile {
    // Starting several times without completing a module therefore reuses one profile instead of
    // filling the list with empty ones.
    const unused = profiles.find(({ completed }) => completed.size === 0);
    if (unused) return unused;
    // The list only grows, so each created profile gets a higher number than the one before. In an
    // empty session the first id is '200'.
    const profile = createMockProfile(String(200 + profiles.length));
    profiles.push(profile);
    return profile;
  }
  function navigate(flow: MockFlow, flowModuleId: string): FlowNavigation {
    // Also happens when a module is merely fetched within a flow, so whichever module was opened
    // last is the one that continueFlow completes.
    flow.current = flowModuleId;
    const { answers, completed } = flow.profile;
    const flowModule = toAnsweredModule(selectFlowModuleMock(flowModuleId), answers, completed);
    return { flowId: flow.id, flowModule, flowModuleId, endProfiling: false };
  }
  function startFlow(profile: MockProfile): FlowNavigation {
    const flow: MockFlow = { id: `flow-${flows.size + 1}`, profile, current: '' };
    flows.set(flow.id, flow);
    // A profile that was created complete has the chapters in its completed set but need not have
    // the intro, so isComplete is checked as well. Such a profile opens at the chapters.
    const isBegun = profile.completed.has(ids.flowModuleIntroId) || profile.isComplete;
    return navigate(flow, isBegun ? ids.flowModuleChapterId : ids.flowModuleIntroId);
  }
  function continueFlow(flow: MockFlow): FlowNavigation {
    const { profile, current } = flow;
    // The receipt is the last step: the reply has no module, and the profile stays as it is.
    if (current === ids.flowModuleReceipt) return { flowId: flow.id, endProfiling: true };
    const isReady = chapterIds.every((id) => profile.completed.has(id));
    // Only the chapter overview leads to the receipt, so finishing the last chapter first shows
    // the overview once more. If a chapter is still open, the code below runs and returns to the
    // overview.
    if (current === ids.flowModuleChapterId && isReady) {
      profile.isComplete = true;
      // New answers end the renewal, which moves the profile from the prioritized to the general
      // ones. The active risk is left alone, so a different result still needs activation.
      profile.isOutdated = false;
      return navigate(flow, ids.flowModuleReceipt);
    }
    // If the customer leaves a default value unchanged, it counts as his answer.
    profile.answers = { ...defaultsOf(selectFlowModuleMock(current)), ...profile.answers };
    profile.completed.add(current);
    return navigate(flow, ids.flowModuleChapterId);
  }

  /** Saves the answers, and returns the module with them. */
  function save(flowModuleId: string, body: Saved, flow?: MockFlow): FlowModule {
    // Comes first because it throws for an unknown module, and nothing has been stored by then.
    // The first answer in the body can select another module than the id does.
    const module = selectFlowModuleMock(flowModuleId, body);
    const answers = toRecord(body.answers);
    if (!flow) {
      looseAnswers = { ...looseAnswers, ...answers };
      // Without a flow there is no profile that could have completed modules, hence the empty set.
      return toAnsweredModule(module, looseAnswers, new Set());
    }
    const { profile } = flow;
    // Sent answers replace earlier ones with the same control name, and the rest stay.
    profile.answers = { ...profile.answers, ...answers };
    if (typeof answers['profileName'] === 'string') profile.name = answers['profileName'];
    // Passes only the answers of this request, so saving an unrelated module does not reset
    // preferences that were changed elsewhere.
    takeEsg(profile, answers);
    return toAnsweredModule(module, profile.answers, profile.completed);
  }

  // Built anew for each request. The two filters are opposites, so each profile appears in exactly
  // one list; a complete profile that still awaits activation is among the general ones unless it
  // is outdated.
  const overview = (): InvestmentProfilesOverview => ({
    title: 'Investeringsprofiler',
    description: isWithoutProfiles
      ? 'En profil viser, hvilke investeringer der passer til dig.'
      : 'Dine profiler afgør, hvad vi kan anbefale dig at investere i.',
    prioritizedProfiles: profiles.filter((profile) => !profile.isComplete || profile.isOutdated).map(toSummary),
    generalProfiles: profiles.filter((profile) => profile.isComplete && !profile.isOutdated).map(toSummary),
    userActions:
      user === users.notOffered
        ? []
        : [
            {
              description: { label: { title: 'Ny profil', subTitle: 'Svar på spørgsmål om din økonomi og risiko' } },
              button: { action: 'START_RISK_PROFILING', btnText: 'Opret profil', attentionLevel: 'LEVEL1' },
            },
          ],
    drawer: {
      title: 'Hvad er en investeringsprofil?',
      drawerControl: { text: 'Hvad er en profil?', showIcon: true },
      sections: [
        {
          title: 'Din tid, din økonomi, din risiko',
          description: 'Vi spørger til dine planer og foreslår en risiko, der passer til dem.',
        },
        { title: 'Den gælder, til du ændrer den', description: 'Du kan altid svare igen.' },
      ],
    },
  });

  return [
    rest.get(address(urls.profiles), () => (user === users.failing ? failed() : Response.json(overview()))),
    rest.post(address(urls.profiles), () => Response.json({ investmentProfileId: createProfile().id })),
    rest.get(address(urls.profile), ({ params }) => {
      const profile = profileOf(params);
      if (user === users.failing) return failed();
      return profile ? Response.json(toDetails(profile)) : notFound();
    }),
    rest.get(address(urls.accountProfile), ({ params }) => {
      // Only activated profiles count. The number of a product ends with the account number after
      // a space: '4217 1002003111' gives '1002003111', which publicIds maps to 'custody-3'. A
      // number without a public id gives undefined and matches no account.
      const profile = profiles.find(
        ({ activeRisk, products }) =>
          activeRisk &&
          products.some(({ number }) => publicIds[number?.split(' ').at(-1) ?? ''] === params['accountId']),
      );
      return profile ? Response.json(toAccountInfo(profile)) : done();
    }),

    rest.post(address(urls.riskProfiling), () =>
      user === users.refused ? refused() : Response.json(startFlow(createProfile())),
    ),
    ...[urls.continueRiskProfiling, urls.updateRiskProfiling, urls.profileFlow].map((url) =>
      rest.post(address(url), ({ params }) => {
        // These three addresses differ only in their names. In each case startFlow decides from
        // the profile whether to open the intro or the chapters.
        const profile = profileOf(params);
        if (user === users.refused) return refused();
        return profile ? Response.json(startFlow(profile)) : notFound();
      }),
    ),

    rest.get(address(urls.flowModule), ({ params, request }) => {
      const flow = flowOf(request);
      const flowModuleId = params['flowModuleId']!;
      // Selecting an unknown module throws; the catch turns this into a 500 response with the
      // message.
      try {
        if (flow) return Response.json(navigate(flow, flowModuleId).flowModule);
        return Response.json(toAnsweredModule(selectFlowModuleMock(flowModuleId), looseAnswers, new Set()));
      } catch (error) {
        return failed((error as Error).message);
      }
    }),
    rest.post(address(urls.answers), async ({ params, request }) => {
      const flowModuleId = params['flowModuleId']!;
      // Checked before the body is read, so the refused attempt stores nothing and the customer
      // has to send the answers again.
      if (user === users.savedLater && !refusedSaves.has(flowModuleId)) {
        refusedSaves.add(flowModuleId);
        return failed();
      }
      try {
        return Response.json(save(flowModuleId, (await request.json()) as Saved, flowOf(request)));
      } catch (error) {
        return failed((error as Error).message);
      }
    }),
    ...[urls.continueFlow, urls.completeFlow].map((url) =>
      rest.post(address(url), ({ params }) => {
        // Here the flow id is part of the path and is required, whereas fetching and saving a
        // module also work without a flow.
        const flow = flows.get(params['flowId']!);
        return flow ? Response.json(continueFlow(flow)) : notFound();
      }),
    ),
    rest.post(address(urls.endFlow), ({ params }) => (flows.delete(params['flowId']!) ? done() : notFound())),
    rest.post(baseUrl + INCOME_ADDRESS, () => {
      // The handler gets no flow id, so it takes the flow started last; a Map keeps its entries in
      // the order of insertion.
      const flow = [...flows.values()].at(-1);
      const answers = { ...(flow?.profile.answers ?? looseAnswers), monthlyIncome: MONTHLY_INCOME };
      if (flow) flow.profile.answers = answers;
      return Response.json(
        toAnsweredModule(selectFlowModuleMock(ids.flowModuleWealthId), answers, flow?.profile.completed ?? new Set()),
      );
    }),

    rest.post(address(urls.esgPreferences), async ({ params, request }) => {
      const profile = profileOf(params);
      if (!profile) return notFound();
      // Answers that match no known option are dropped there, and the reply is still 204.
      changeEsg(profile, ((await request.json()) as { answers: EsgAnswers }).answers);
      return done();
    }),
    rest.get(address(urls.productBinding), ({ params }) => {
      const profile = profileOf(params);
      if (!profile) return notFound();
      const binding = adjustProductBindingMock(user === users.withProducts ? '' : baseUrl);
      // Products are compared by registration and account number together, written as in '4217
      // 1002003111'.
      const numbers = new Set(profile.products.map(({ number }) => number));
      // Marks the accounts that belong to the profile. Disabled accounts keep the selection from
      // the record, because the customer cannot change them. The accounts are copied, so the
      // record stays as it was.
      const toOwn = <T extends typeof binding.accounts>(group: T): T => ({
        ...group,
        accounts: group.accounts.map((account) => ({
          ...account,
          selected: account.disabled ? account.selected : numbers.has(`${account.regNo} ${account.accountNo}`),
        })),
      });
      return Response.json({
        ...binding,
        custodyAccounts: toOwn(binding.custodyAccounts),
        accounts: toOwn(binding.accounts),
        pensionInsurance: {
          ...binding.pensionInsurance,
          ...(profile.insuranceNo !== undefined && { insuranceNo: profile.insuranceNo }),
        },
      });
    }),
    rest.post(address(urls.productBinding), async ({ params, request }) => {
      const profile = profileOf(params);
      if (!profile) return notFound();
      const choice = (await request.json()) as ProductBindingChoice;
      const binding = adjustProductBindingMock('');
      for (const group of ['custodyAccounts', 'accounts'] as const) {
        // A missing group differs from an empty list. Without the group its products stay
        // untouched; an empty list gives an empty set, and all its selectable accounts leave the
        // profile.
        const chosen = choice[group] && new Set(choice[group].map(({ accountNo }) => accountNo));
        if (!chosen) continue;
        // Disabled accounts are left out, so a request can neither add nor remove them.
        const free = binding[group].accounts.filter(({ disabled }) => !disabled);
        const numbers = new Set(free.map(({ data }) => data.value.title));
        // First removes all selectable accounts of this group, then adds the chosen ones, so
        // saving the same choice twice creates no duplicates. Products of the other group and
        // disabled accounts pass the filter.
        profile.products = [
          ...profile.products.filter(({ number }) => !numbers.has(number ?? '')),
          ...free
            .filter(({ accountNo }) => chosen.has(accountNo))
            .map(({ data }) => ({ name: data.label.title, number: data.value.title })),
        ];
      }
      // Null is stored as well, since it is a choice; only a request without the field leaves the
      // earlier value.
      if (choice.insuranceNo !== undefined) profile.insuranceNo = choice.insuranceNo;
      return done();
    }),
    rest.get(address(urls.activation), ({ params }) =>
      profileOf(params) ? Response.json(activationMock) : notFound(),
    ),
    rest.post(address(urls.activation), async ({ params, request }) => {
      const profile = profileOf(params);
      // An unfinished profile is answered like an unknown one, so no risk can become active before
      // all chapters are done.
      if (!profile?.isComplete) return notFound();
      const { profileNameAnswer, followUpDateAnswer } = toRecord(((await request.json()) as Saved).answers);
      // A snapshot: later changes to the answers do not alter it, and needsActivation compares it
      // with the risk found at that time.
      profile.activeRisk = findRiskProfile(profile.answers);
      // Extends the name instead of replacing it: 'Sommerhus' with the answer 'Ny' becomes
      // 'Sommerhus (Ny)'.
      if (typeof profileNameAnswer === 'string') profile.name = `${profile.name} (${profileNameAnswer})`;
      if (typeof followUpDateAnswer === 'string') profile.followUpDate = followUpDateAnswer;
      return done();
    }),

    rest.get(address(urls.appRatingUrl.configuration), () => (isRated ? done() : Response.json(appRatingMock))),
    rest.post(address(urls.appRatingUrl.submit), () => {
      // From now on the configuration request returns 204, so the rating is offered no more until
      // the handlers are created again.
      isRated = true;
      return done();
    }),
  ];
};

/**
 * Leaves out only undefined defaults, so 0 or false still counts as one. The result is spread
 * before the profile's answers, which means that a default fills a gap but never overwrites what
 * the customer has answered.
 */
const defaultsOf = ({ pages }: FlowModule): Answers =>
  Object.fromEntries(
    pages
      .flatMap(({ questionPage }) => questionPage?.pageForm ?? [])
      .flatMap(({ controlName, defaultValue }) => (defaultValue === undefined ? [] : [[controlName, defaultValue]])),
  );

/** Copies the answers about sustainability to the profile's preferences. */
function takeEsg(profile: MockProfile, answers: Answers): void {
  const { sustainableInvestment, environmentalGoals, paiIndicators } = answers;
  // Other modules do not send this answer, and saving them must leave the preferences alone.
  if (sustainableInvestment === undefined) return;
  // Accepts a single value as well as a list: 'c02' is wrapped, while a list is flattened by one
  // level. A missing answer gives an empty set.
  const chosen = new Set([paiIndicators ?? []].flat());
  // Names all four indicators each time, so that one no longer chosen is reset. With only 'c02'
  // chosen, it gets 'moderateLimit' and the other three get 'noOpinion'. A missing goal becomes
  // the text 'undefined', which changeEsg drops unless an option has that id.
  changeEsg(profile, {
    sustainableInvestment: String(sustainableInvestment),
    sustainablePercentage: '30',
    environmentalGoals: String(environmentalGoals),
    ...Object.fromEntries(
      ['c02', 'fossileFuels', 'weaponsProduction', 'noNormBreakage'].map((id) => [
        id,
        chosen.has(id) ? 'moderateLimit' : 'noOpinion',
      ]),
    ),
  });
}
