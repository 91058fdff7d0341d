import { getResponse, http, type RequestHandler } from 'msw';
import { mockState } from '../../container/src/mock/contract';

type MockHandlers = (props: object) => readonly RequestHandler[];
const files = import.meta.glob<{ mockHandlers: MockHandlers }>('../../features/*/src/mock.ts');
const applications = await Promise.all(
  Object.entries(files).map(async ([file, load]) => {
    const { mockHandlers } = await load().catch((error: unknown) => {
      // An unfinished application must not stop the others.
      console.error(`The bank simulator leaves out ${file}, which can't be loaded:`, error);
      return { mockHandlers: () => [] };
    });
    // The folder from which the development server serves the application's own files.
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
/** `fetchStrategy` sends a request to the mock answers of the container. */
interface Visit {
  readonly session: object;
  readonly locale: 'da' | 'en';
  readonly fetchStrategy: (address: string, init?: RequestInit) => Promise<Response>;
}
const handlers = mockState((visit) =>
  applications.flatMap(({ mockHandlers, deployUrl }) => mockHandlers({ ...props, ...visit, deployUrl })),
);

/**
 * Returns the mock answer of a feature application, or undefined if there is none. The mock handlers expect the
 * gateway's address from the configuration, so the request is copied with that address.
 */
export function findFeatureAnswer(request: Request, visit: Visit): Promise<Response | undefined> {
  const { pathname, search } = new URL(request.url);
  return getResponse([...handlers(visit)], new Request(`https:/${pathname}${search}`, request.clone()));
}
