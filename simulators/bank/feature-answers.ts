import { getResponse, http, type RequestHandler } from 'msw';
import { mockState } from '../../container/src/mock/contract';

const applications = import.meta.glob<{ mockHandlers: (props: object) => readonly RequestHandler[] }>(
  '../../features/*/src/mock.ts',
  { eager: true },
);
const { bank } = await import(`../../config/src/banks/${process.env['BANK'] ?? 'mirenta'}.ts`);

const props = {
  locale: 'da',
  role: 'customer',
  environmentId: 'staging',
  bankNumber: bank.bankNumber,
  baseUrl: bank.baseUrl.staging,
  piBaseUrl: bank.piBaseUrl.staging,
  mockEnabled: true,
  mockApi: { rest: http },
};
const handlers = mockState(() => Object.values(applications).flatMap(({ mockHandlers }) => mockHandlers(props)));

/** What the feature applications answer in mock mode; they know the gateways by their configured addresses. */
export function findFeatureAnswer(request: Request, session: object): Promise<Response | undefined> {
  const { pathname, search } = new URL(request.url);
  return getResponse([...handlers({ session })], new Request(`https:/${pathname}${search}`, request.clone()));
}
