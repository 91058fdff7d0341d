import { currentMockUser, readMockSetting } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { basePathOf } from './base-path';
import { mockAddresses, mockFunding, mockInstalments, mockLoan, mockLoans, mockProduct } from './mock/loans';
import { mockSurveillance } from './mock/surveillance';

/** Another answer about the watched loans, for whoever puts it into the tab's storage. */
interface MockOverride {
  readonly mockOverwrite?: boolean;
  readonly status?: number;
  readonly body?: string;
}

const isMockUser = (id: string) => currentMockUser() === `Mortgage overview - ${id}`;
const readOverride = (name: string) => JSON.parse(readMockSetting(name) ?? '{}') as MockOverride;

function loansOfMockUser() {
  if (isMockUser('no loans')) return [];
  if (isMockUser('one loan')) return mockLoans.slice(0, 1);
  return isMockUser('seven loans') ? mockLoans : mockLoans.slice(0, 3);
}

/** Only an adviser may ask about others. */
const OWN_REFERENCE_NUMBER = '12345';
const notFound = () => Response.json({}, { status: 404 });

export const mockHandlers: MockHandlers = ({ baseUrl, role, mockApi: { rest } }) => {
  const gateway = basePathOf(baseUrl);
  const getOfLoan = (path: string, answer: (loan: (typeof mockLoans)[number]) => object) =>
    rest.get(`${gateway}/bq-loans/:id${path}`, ({ params }) => {
      const loan = mockLoans.find(({ bqLoanId }) => bqLoanId === params['id']);
      return loan ? Response.json(answer(loan)) : notFound();
    });
  return [
    rest.get(`${gateway}/bq-customers`, () => {
      if (isMockUser('unavailable')) return Response.json({}, { status: 500 });
      if (isMockUser('not a customer')) return Response.json({ errorSid: 'customer-not-found' }, { status: 404 });
      return Response.json({ bqCustomerId: 'bq-customer-id' });
    }),
    rest.get(`${gateway}/bq-customers/:id/bq-loans`, () => Response.json({ loans: loansOfMockUser() })),
    getOfLoan('', mockLoan),
    getOfLoan('/bq-loan-product', mockProduct),
    getOfLoan('/bq-instalments', mockInstalments),
    rest.get(`${gateway}/bq-fundings/:id`, ({ params }) => Response.json(mockFunding(params['id']!))),
    rest.get(`${gateway}/bq-real-properties/:id/address`, ({ params }) => {
      const address = mockAddresses[params['id']!];
      return address ? Response.json(address) : notFound();
    }),
    rest.get(`${gateway}/loan-surveillance-calculations`, async ({ request }) => {
      const reference = new URL(request.url).searchParams.get('refnr') ?? OWN_REFERENCE_NUMBER;
      if (role !== 'advisor' && reference !== OWN_REFERENCE_NUMBER) return Response.json({}, { status: 403 });
      if (isMockUser('slow suggestions')) await new Promise((done) => setTimeout(done, 5000));
      const { mockOverwrite, status, body = '{}' } = readOverride('bq-loan-surveillance-calculations');
      return mockOverwrite ? new Response(body, { status }) : Response.json(mockSurveillance());
    }),
  ];
};
