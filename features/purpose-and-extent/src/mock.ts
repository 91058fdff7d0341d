/*
 * Answers the feature's three requests with made-up data in the given locale. The reads reply at
 * once, the sending of answers after a delay.
 */
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockEscalation } from './mock/escalation';
import { mockQuestionnaire } from './mock/questionnaire';

const SAVING_TAKES_MS = 2000;

export const mockHandlers: MockHandlers = ({ baseUrl, locale, mockApi: { rest } }) => {
  const purposeAndExtent = `${baseUrl}cvx/general/purpose-and-extent`;
  return [
    rest.get(`${purposeAndExtent}/questionnaires/private`, () => Response.json(mockQuestionnaire(locale))),
    rest.post(`${purposeAndExtent}/questionnaires/private`, async () => {
      // Leaves time to see the page while the answers are being sent.
      await new Promise((resolve) => setTimeout(resolve, SAVING_TAKES_MS));
      return Response.json({});
    }),
    rest.get(`${purposeAndExtent}/escalation`, () => Response.json(mockEscalation(locale))),
  ];
};
