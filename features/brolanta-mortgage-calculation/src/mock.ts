/*
 * Answers the gateway's requests with mock data, so that a calculation can be created, changed,
 * read and turned into an outcome. One scenario is shared by the handlers: creating and updating
 * replace it through keep, while reading a scenario or an outcome uses the current one. A scenario
 * request returns that one whatever id is in its path. The information routes answer from fixed
 * texts, except for the settings, which depend on the customer's homes.
 */
import { answerInEnglish, customerOf, keepMockSetting, readMockSetting } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { basePathOf } from './base-path';
import type { CreateOutcomeBody, CreateScenarioBody, ScenarioAnswer, UpdateScenarioBody } from './gateway/records';
import { english } from './mock/english';
import {
  mockCharacteristics,
  mockGlossary,
  mockInformationMessages,
  mockSettings,
  mockShareTerms,
} from './mock/information';
import { loansOf } from './mock/loans-in-force';
import { mockOutcome, mockOutcomeId } from './mock/outcome';
import { createMockScenario, LOWEST_PROPERTY_VALUE, mockScenario, updateMockScenario } from './mock/scenario';

/** The answer if the partner can't calculate a loan. */
const refusal = {
  errorRepresentation: {
    errorType: 'INFO',
    displayErrorMessage: {
      displayTitle: 'Vi kan ikke beregne et lån',
      displayMessage: 'Boligens værdi er for lav. Ret værdien, eller tal med din rådgiver.',
      retryEnabled: false,
      contactAdvisorEnabled: true,
    },
  },
};

/**
 * Missing, zero and negative values are not too low, and neither is the limit itself; only a value
 * above zero and below the limit is refused.
 */
const isTooLow = (value: number | undefined) => value !== undefined && value > 0 && value < LOWEST_PROPERTY_VALUE;

/** Stored, so that an address opens the same calculation after a reload. */
const SCENARIO = 'mock.calculation-scenario';

export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, locale, mockApi } = props;
  const { rest } = mockApi;
  // English is found by the Danish text, so a Danish wording changed in the mocks needs the same
  // change in the english table.
  const respond = (body: object, status = 200) =>
    Response.json(locale === 'en' ? answerInEnglish(body, english) : body, { status });
  const loans = loansOf(props);
  const gateway = basePathOf(baseUrl);
  const scenarios = `${gateway}/v3/self-service-calculation-scenarios`;
  const outcomes = `${gateway}/v1/loan-calculation-outcomes`;
  // Without a stored scenario the text 'null' is parsed to null, and the second fallback then
  // picks mockScenario.
  let scenario: ScenarioAnswer = JSON.parse(readMockSetting(SCENARIO) ?? 'null') ?? mockScenario;
  // Sets the variable and the stored copy together; assigning scenario directly would lose the
  // change on reload.
  const keep = (changed: ScenarioAnswer) => {
    scenario = changed;
    keepMockSetting(SCENARIO, JSON.stringify(scenario));
  };
  return [
    rest.get(`${gateway}/calculation-glossary`, () => respond(mockGlossary)),
    rest.get(`${gateway}/bq-calculation-information-messages`, () => respond(mockInformationMessages)),
    rest.get(`${gateway}/calculation-settings`, ({ request }) =>
      respond(
        mockSettings(customerOf(props).homes, new URL(request.url).searchParams.get('bqRealPropertyId') ?? undefined),
      ),
    ),
    rest.get(`${gateway}/bq-loan-product-characteristics`, () => respond(mockCharacteristics)),
    rest.get(`${gateway}/v1/share-calculation/terms-and-conditions`, () => respond(mockShareTerms)),
    rest.post(`${gateway}/v1/share-calculation`, () => Response.json({})),
    rest.post(scenarios, async ({ request }) => {
      const body = (await request.json()) as CreateScenarioBody;
      // Checked before keep, so a refused request leaves the current scenario as it was.
      if (isTooLow(body.realPropertyValue)) return respond(refusal, 422);
      keep(createMockScenario(body, customerOf(props).homes));
      return respond(scenario);
    }),
    rest.get(`${scenarios}/:id`, () => respond(scenario)),
    rest.put(`${scenarios}/:id`, async ({ request }) => {
      const update = (await request.json()) as UpdateScenarioBody;
      if (isTooLow(update.selectedRealPropertyValue)) return respond(refusal, 422);
      // The answer below is empty, so a client sees the updated scenario only by getting it again.
      keep(updateMockScenario(scenario, update));
      return Response.json({});
    }),
    rest.post(outcomes, async ({ request }) => {
      const { selfServiceLoanCalculationId } = (await request.json()) as CreateOutcomeBody;
      // Nothing is stored for an outcome: the id is derived from the calculation id, and the
      // handler below works the outcome out from it.
      return Response.json({ bqCalculationId: mockOutcomeId(selfServiceLoanCalculationId) });
    }),
    rest.get(`${outcomes}/:id`, ({ params }) => {
      // Uses the scenario as it stands at this request, not as it stood when the outcome was
      // created.
      const outcome = mockOutcome(scenario, String(params['id']), loans);
      return outcome ? respond(outcome) : Response.json({}, { status: 404 });
    }),
  ];
};
