import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockAccountIdentifierOf, primaryAccountIdentifiersForErrorTestingFromKey } from './wallet/mock-scenarios';

const failsToPrepare = primaryAccountIdentifiersForErrorTestingFromKey('XPAY_FAIL_WHEN_PREPARE_PROVISION');
const PREPARING_TAKES_MS = 1000;

export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => {
  const cards = `${baseUrl}cvx/micro/paymentcards`;
  return [
    rest.post(`${cards}/xpayprovisioning`, async ({ request }) => {
      const { logId } = (await request.json()) as { logId: string };
      await new Promise((resolve) => setTimeout(resolve, PREPARING_TAKES_MS));
      const identifier = mockAccountIdentifierOf(logId);
      if (identifier === failsToPrepare) return Response.json({ messageId: 'tmq.error.fatal' }, { status: 500 });
      return Response.json({ opaquePaymentCard: identifier || 'mock-card' });
    }),
    rest.post(`${cards}/removeprovisioneddevice/googlepay`, () => Response.json({})),
  ];
};
