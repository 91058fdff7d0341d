/*
 * Answers the requests of the meeting feature with mock data. The name of the current mock user
 * picks the course: no free times, a refused booking, a taken time or missing texts. Texts,
 * consent and the conflict message follow the locale, while the time slots and the flag for a
 * taken time live as long as one set of handlers.
 */
import { birthdayOf, currentMockUser, customerOf, toContact, toDanishDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { CONSENT_PATH, CUSTOMER_PATH, MEETING_CONSENT, MEETING_PATH, type MeetingCustomer } from './gateway/contract';
import { mockConsent } from './mock/consent';
import { mockTexts } from './mock/texts';
import { generateMockTimeSlots } from './mock/time-slots';

const isMockUser = (id: string) => currentMockUser() === `Insurance meeting - ${id}`;

function readCustomer(visit: object): MeetingCustomer {
  const customer = customerOf(visit);
  return { ...toContact(customer), dateOfBirth: toDanishDay(new Date(birthdayOf(customer))) };
}

export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, locale, mockApi } = props;
  const { rest } = mockApi;
  const meeting = baseUrl + MEETING_PATH;
  const consent = `${baseUrl}${CONSENT_PATH}/${MEETING_CONSENT}`;
  // Made once per set of handlers, as the slots are random: asking again gives the same times.
  const timeSlots = generateMockTimeSlots();
  // Read once here, while the other mock users are checked at each request.
  let isTaken = isMockUser('time taken');

  return [
    rest.post(`${meeting}/meetings/time-slots`, () =>
      Response.json({ timeSlots: isMockUser('no times') ? [] : timeSlots }),
    ),
    rest.get(`${baseUrl}${CUSTOMER_PATH}/customer`, () => Response.json(readCustomer(props))),
    rest.post(`${meeting}/meetings/book`, () => {
      if (isMockUser('not booked')) return Response.json({}, { status: 400 });
      if (!isTaken) return Response.json(200);
      isTaken = false; // the next attempt succeeds
      return Response.json({ message: locale === 'en' ? 'The time is taken.' : 'Tiden er optaget.' }, { status: 409 });
    }),
    rest.get(consent, () => Response.json([mockConsent(locale)])),
    rest.post(consent, () => Response.json(202)),
    rest.get(`${meeting}/texts`, () =>
      isMockUser('unavailable') ? Response.json({}, { status: 404 }) : Response.json(mockTexts(locale)),
    ),
  ];
};
