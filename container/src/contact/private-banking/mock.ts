/*
 * Supplies canned answers for the request that lists a customer's private banking advisers. A
 * small factory builds the advisers, and the responses combine them into lists: a default with
 * three, and variants under a `userid` for a missing title, a single adviser, an empty list, all
 * roles and a server error. The variants copy an adviser before they change a field, because the
 * same objects are shared between the responses.
 */
import type { MockData } from '../../mock/contract';

/** The role of an adviser in the private banking of Kelvora Bank. */
type AdvisorType = 'BASIS' | 'WEALTH' | 'INVESTMENT' | 'INTEREST_AND_CURRENCY' | 'UNKNOWN';
interface PrivateBankingAdvisor {
  readonly name: string;
  readonly phoneNumber: { readonly countryCode: string; readonly number: string };
  readonly title: string;
  readonly photoUrl: string;
  readonly advisorType: AdvisorType;
}

const PHOTOS = 'https://www.kelvorabank.example/medarbejdere/';
/**
 * Fills in what the advisers have in common: the country code and the photo folder. Without a
 * `photo`, the file name is the first word of the name in lower case, so 'Ab Cd' gives 'ab.jpg'.
 * The `!` holds because `split` with a space returns at least one element, even for an empty name.
 */
const advisor = (
  name: string,
  number: string,
  title: string,
  advisorType: AdvisorType,
  photo = `${name.split(' ')[0]!.toLowerCase()}.jpg`,
): PrivateBankingAdvisor => ({
  name,
  phoneNumber: { countryCode: '45', number },
  title,
  photoUrl: PHOTOS + photo,
  advisorType,
});

const basis = advisor('Henriette Skovlund', '70125301', 'Privatrådgiver', 'BASIS');
/**
 * Passes a file name of its own, so the default built from the name isn't used.
 */
const investment = advisor('Anton Kildegaard', '70125302', 'Investeringsrådgiver', 'INVESTMENT', 'camera.png');
const wealth = advisor('Merete Holmsted', '70125303', 'Formuerådgiver', 'WEALTH');
const interestAndCurrency = advisor('Jesper Nordlund', '70125304', 'Rente- og valutarådgiver', 'INTEREST_AND_CURRENCY');
const relationshipManager = advisor('Camilla Brandt', '70125305', 'Relationship manager', 'UNKNOWN');

/**
 * Returns a wrapper object, so that a response can spread it in next to `body` and `delayInMs`.
 */
const about = (description: string) => ({ mockInfo: { description } });

/**
 * The adviser without a phone number needs a second spread inside `phoneNumber`: the outer one
 * replaces nested objects whole, and the country code '45' would be lost.
 */
export const privateBankingMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'wqz/pb/value-offers/advisors',
      defaultResponse: {
        body: [basis, investment, wealth],
        delayInMs: 800,
        ...about('PB Advisor: 3 advisors ("privat", "investering", "formue") - one with camera avatar'),
      },
      specificResponses: [
        {
          userid: 'PB Advisor: 2 advisors - one without title',
          response: {
            body: [basis, { ...wealth, title: '' }],
            ...about('If a title is not present it is not displayed (obviously...)'),
          },
        },
        {
          userid: 'PB Advisor: Single advisor - with phone number',
          response: { body: [interestAndCurrency], ...about('Single advisor ("rente og valuta") with phone number') },
        },
        {
          userid: 'PB Advisor: No advisor found / single advisor with no phone number',
          response: {
            body: [],
            ...about(
              'If there is only one advisor and the advisor has no phone number - or no advisor was found at all, an empty list is returned from BFF. In either case the hotline is displayed',
            ),
          },
        },
        {
          userid: 'PB Advisor: All advisor types',
          response: {
            body: [
              { ...basis, phoneNumber: { ...basis.phoneNumber, number: '' } },
              investment,
              interestAndCurrency,
              relationshipManager,
              wealth,
            ],
            delayInMs: 2000,
            ...about(
              'All advisor types present ("privat" - no phone number, "investering", "rente og valuta", "relationshipmanager", "formue") - and long responstime',
            ),
          },
        },
        {
          userid: 'PB Advisor: BFF error when retrieving advisors',
          response: {
            status: 500,
            body: { detail: 'Mock error fro advisor', messageId: 'private-banking.mock.error', status: 500 },
            ...about('BFF Error from wqz/pb/value-offers/advisors'),
          },
        },
      ],
    },
  ],
};
