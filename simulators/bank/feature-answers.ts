import { getResponse, http, type RequestHandler } from 'msw';
import { mockState } from '../../container/src/mock/contract';

type MockHandlers = (props: object) => readonly RequestHandler[];
const files = import.meta.glob<{ mockHandlers: MockHandlers }>('../../features/*/src/mock.ts');
const applications = await Promise.all(
  Object.entries(files).map(async ([file, load]) => {
    const { mockHandlers } = await load().catch((error: unknown) => {
      // A half-written application stops no other.
      console.error(`The bank simulator goes without ${file}`, error);
      return { mockHandlers: () => [] };
    });
    // Where the fast loop has the application's own files.
    return { mockHandlers, deployUrl: `micro-frontends/${file.split('/').at(-3)}/` };
  }),
);
const { bank } = await import(`../../config/src/banks/${process.env['BANK'] ?? 'mirenta'}.ts`);

const props = {
  role: 'customer',
  environmentId: 'staging',
  bankNumber: bank.bankNumber,
  baseUrl: bank.baseUrl.staging,
  piBaseUrl: bank.piBaseUrl.staging,
  mockEnabled: true,
  mockApi: { rest: http },
};
/** `fetchStrategy` asks for what the container's mock data answer. */
interface Visit {
  readonly session: object;
  readonly locale: 'da' | 'en';
  readonly fetchStrategy: (address: string, init?: RequestInit) => Promise<Response>;
}
const handlers = mockState((visit) =>
  applications.flatMap(({ mockHandlers, deployUrl }) => mockHandlers({ ...props, ...visit, deployUrl })),
);

/** What the feature applications answer in mock mode; they know the gateways by their configured addresses. */
export function findFeatureAnswer(request: Request, visit: Visit): Promise<Response | undefined> {
  const { pathname, search } = new URL(request.url);
  return getResponse([...handlers(visit)], new Request(`https:/${pathname}${search}`, request.clone()));
}
