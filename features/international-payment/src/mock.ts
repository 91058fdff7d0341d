import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { OperationOutcome } from './contract/operations';
import { createWorld } from './mock/data';
import { handlers } from './mock/handlers';

function toResponse(outcome: OperationOutcome): Response {
  if (outcome.type === 'success') return Response.json(outcome.response);
  if (outcome.type === 'badRequest') return Response.json(outcome.response, { status: 400 });
  if (outcome.type === 'serverError') return Response.json(outcome.response, { status: 500 });
  return Response.json({ message: outcome.error.message }, { status: 404 });
}

/** The request handlers of the simulated bank. Mock mode uses the same `handlers` without a network. */
export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, mockApi } = props;
  const { rest } = mockApi;
  const world = createWorld(props);
  return handlers.map(({ operationDecl: { method, path }, handle }) => {
    const address = baseUrl + path.replaceAll(/{(\w+)}/g, ':$1');
    return rest[method === 'GET' ? 'get' : 'post'](address, async ({ request, params }) => {
      const query = Object.fromEntries(new URL(request.url).searchParams);
      const body = method === 'GET' ? {} : ((await request.clone().json()) as object);
      const outcome = handle(world, { ...body, ...query, ...params } as never);
      // If the outcome is undefined, the next handler for the same address answers.
      return (outcome && toResponse(outcome)) as Response;
    });
  });
};
