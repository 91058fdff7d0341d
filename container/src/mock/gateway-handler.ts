import { delay, http, type RequestHandler } from 'msw';
import { toMockRequestInfo, toResponse } from './fetch-answer';
import { InMemoryMockService } from './in-memory-mock.service';

/**
 * Answers the gateway requests of feature applications from the same data as the in-memory back end. Pass it to
 * `mockApi.use` before any feature application starts.
 */
export function createGatewayHandler(gateways: readonly string[]): RequestHandler {
  return http.all('*', async ({ request }) => {
    if (!gateways.some((address) => request.url.startsWith(address))) return undefined;
    const answer = InMemoryMockService.findAnswer(await toMockRequestInfo(request));
    if (!answer) return undefined;
    await delay(answer.delayInMs);
    return toResponse(answer);
  });
}
