/*
 * Answers the requests for correspondences in mock mode from one array in memory. The caller
 * builds the array for a locale and passes it to the handlers, which change it in place, so a
 * later request sees what an earlier one sent or marked as read. Whoever else holds the same array
 * sees these changes too. The current mock user selects the special cases: an empty list, a very
 * long list, a list that fails to load, and messages that can't be sent.
 */
import { currentMockUser, mockAdviser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { later } from '../mock-delay';
import {
  type Correspondence,
  type CorrespondenceMessage,
  InboxItemTypes,
  type MessageAttachment,
  type MessageRecipient,
} from '../shared/contract';

type Props = Parameters<MockHandlers>[0];
/**
 * Drops `readonly` from the contract type, because the handlers below set `read` and replace
 * `messages` on the stored objects.
 */
type MockCorrespondence = { -readonly [Key in keyof Correspondence]: Correspondence[Key] };

/**
 * The match is exact: `isMockUser('empty')` holds when the current mock user is `Inbox - empty`.
 */
const isMockUser = (id: string) => currentMockUser() === `Inbox - ${id}`;

const HOUR = 60 * 60 * 1000;
const MANY = 2000;

const customer: MessageRecipient = { id: 'C~1', customer: true, org: false, employee: false };
const advisor: MessageRecipient = {
  id: 'E~4711',
  name: mockAdviser.name,
  imageUrl: mockAdviser.picture,
  employee: true,
  customer: false,
  org: false,
};
const colleague: MessageRecipient = { id: 'E~4712', name: 'Jonas Bering', employee: true, customer: false, org: false };
const bank: MessageRecipient = { id: 'ORG~1', name: 'Kundeservice', org: true, customer: false, employee: false };

/**
 * Shared by seeded and sent messages and never reset, so each call of `message` gives an id that
 * is new since this module was loaded.
 */
let written = 0;

function message(
  poster: MessageRecipient,
  hoursAgo: number,
  content: string,
  attachments?: readonly MessageAttachment[],
): CorrespondenceMessage {
  // Ages count back from the moment of the call, so the data doesn't grow old: 26 gives yesterday,
  // or the day before just after midnight. Both time fields come from this one `Date` and
  // therefore agree.
  const time = new Date(Date.now() - hoursAgo * HOUR);
  return {
    id: `message-${++written}`,
    content,
    dateTime: { utc: time.toISOString(), epochMilli: time.getTime() },
    poster,
    ...(attachments && { attachments }),
  };
}

/** The customer's correspondences in mock mode. The inbox counts the unread ones. */
export function mockCorrespondences({ locale }: Pick<Props, 'locale'>): MockCorrespondence[] {
  if (isMockUser('empty')) return [];
  // Any locale other than `en` gets the Danish text.
  const t = (danish: string, english: string) => (locale === 'en' ? english : danish);
  // Messages run from oldest to newest within a correspondence, for example 70 and then 2 hours
  // ago. An answer is appended at the end, which keeps this order.
  const subjects: Omit<MockCorrespondence, 'id' | 'type'>[] = [
    {
      subject: t('Lån til sommerhus', 'Loan for a summer house'),
      read: false,
      participants: [customer, advisor],
      messages: [
        message(
          customer,
          70,
          t(
            'Hej Signe\n\nVi har fundet et sommerhus til 1,2 millioner. Kan vi låne til det i friværdien?',
            'Hi Signe\n\nWe have found a summer house for 1.2 million. Can we borrow against our home?',
          ),
          [{ key: 'house.png', name: t('Sommerhuset.png', 'Summer house.png') }],
        ),
        message(
          advisor,
          2,
          t(
            'Hej. Ja, det kan I. Her er låneaftalen. Læs især side 2, hvor renten står.\n\nSe også https://example.com/sommerhus.',
            'Hi. Yes, you can. Here is the loan agreement. Please read page 2 on the interest.\n\nSee also https://example.com/summer-house.',
          ),
          [
            { key: 'agreement', name: t('Låneaftale, sommerhus.pdf', 'Loan agreement, summer house.pdf') },
            { key: 'budget', name: t('Budget.pdf', 'Budget.pdf') },
          ],
        ),
      ],
    },
    {
      subject: t('Omlægning af jeres boliglån', 'Replacing your mortgage'),
      read: false,
      participants: [customer, advisor, colleague],
      messages: [
        message(
          colleague,
          26,
          t(
            '<p>Hej. Jeg har regnet på en omlægning, som Signe bad mig om.</p><div data-modal-id="bolig-calc" data-button-text="Se beregningen" data-modal-props="calculation-1"></div>',
            '<p>Hi. I have calculated a new mortgage, as Signe asked me to.</p><div data-modal-id="bolig-calc" data-button-text="See the calculation" data-modal-props="calculation-1"></div>',
          ),
        ),
      ],
    },
    {
      subject: t('Dit nye kort er på vej', 'Your new card is on its way'),
      read: true,
      participants: [bank, customer],
      messages: [
        message(
          bank,
          24 * 12,
          t(
            'Det kommer med posten inden for fem hverdage. Koden er den samme.',
            'It arrives within five working days.',
          ),
        ),
      ],
    },
    {
      subject: t('Møde om pension', 'Meeting about pension'),
      read: true,
      participants: [customer, colleague],
      messages: [
        message(colleague, 24 * 31, t('Passer det jer på torsdag kl. 10?', 'Does Thursday at 10 suit you?')),
        message(customer, 24 * 30, t('Tak, så rykker vi mødet til torsdag.', 'Thank you, see you on Thursday.')),
      ],
    },
  ];
  const count = isMockUser('thousands of messages') ? MANY : subjects.length;
  // The subjects repeat when the list is long: with four of them, index 5 takes subject 1 and gets
  // the id `MDA/6==`. Repeats are marked as read, so the long list has the same two unread entries
  // as the short one. The spread is shallow, so repeats share their `messages` array with the
  // first entry.
  return Array.from({ length: count }, (_, index) => ({
    ...subjects[index % subjects.length]!,
    ...(index >= subjects.length && { read: true }),
    // This id has characters that must be encoded in an address.
    id: `MDA/${index + 1}==`,
    type: InboxItemTypes.Correspondence,
  }));
}

/**
 * The request body for a new correspondence and for an answer. Of a file, just the name is used;
 * no content is kept.
 */
interface Written {
  subject?: string;
  message: string;
  files: readonly { name: string }[];
}

/**
 * The text is posted by the customer with the current time. Without files, `undefined` is passed,
 * so that the message has no `attachments` property at all instead of an empty list.
 */
const messageOf = ({ message: text, files }: Written) =>
  message(customer, 0, text, files.length ? files.map(({ name }) => ({ key: name, name })) : undefined);

export const mockHandlers = (
  { baseUrl, mockApi: { rest } }: Props,
  correspondences: MockCorrespondence[],
): ReturnType<MockHandlers> => {
  const address = `${baseUrl}cvx/general/inbox/correspondences`;
  const find = (viewId: string | undefined) => correspondences.find(({ id }) => id === viewId);
  const fail = () => Response.json({}, { status: 500 });
  return [
    rest.get(address, () => (isMockUser('unavailable') ? fail() : later(500, correspondences))),
    rest.post(address, async ({ request }) => {
      if (isMockUser('nothing sent')) return fail();
      const body = (await request.json()) as Written;
      // The new entry goes first in the list and counts as read, so it doesn't raise the number of
      // unread ones. Its id is worked out before the entry is added: with four in the list it
      // becomes `5`.
      correspondences.unshift({
        type: InboxItemTypes.Correspondence,
        id: `${correspondences.length + 1}`,
        subject: body.subject ?? '',
        read: true,
        participants: [customer, advisor],
        messages: [messageOf(body)],
      });
      return later(500, correspondences[0]);
    }),
    rest.post(`${address}/:viewId`, async ({ request, params }) => {
      const correspondence = find(params['viewId']);
      if (isMockUser('nothing sent') || !correspondence) return fail();
      // Builds a new array instead of pushing to the old one. In the long list a push would show
      // the answer in every repeat that shares the array.
      correspondence.messages = [...correspondence.messages, messageOf((await request.json()) as Written)];
      return later(500, correspondence);
    }),
    rest.get(`${address}/:viewId`, ({ params }) => later(200, find(params['viewId']) ?? null)),
    rest.put(`${address}/:viewId`, ({ params }) => {
      // An unknown id changes nothing and still gets the count. The count is taken after the
      // update, so marking the first of two unread entries returns 1.
      const correspondence = find(params['viewId']);
      if (correspondence) correspondence.read = true;
      return later(200, { numberOfUnread: correspondences.filter(({ read }) => !read).length });
    }),
  ];
};
