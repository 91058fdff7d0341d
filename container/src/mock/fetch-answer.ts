/*
 * Converts between the fetch API and the mock data: a Request becomes the plain description that
 * the lookup takes, and the answer found becomes a Response.
 */
import type { MockRequestInfo } from './contract';
import type { MockAnswer } from './mock-data.service';

/**
 * The Response constructor throws a TypeError if one of these statuses comes with a body.
 */
const STATUSES_WITHOUT_BODY = [204, 205, 304];

export async function toMockRequestInfo(request: Request): Promise<MockRequestInfo> {
  const { searchParams } = new URL(request.url);
  // A body can be read only once. Reading a clone leaves the request usable for whoever handles it
  // if no mock answers.
  const text = await request.clone().text();
  // An empty body is ruled out first, because JSON.parse throws on an empty string even if the
  // content type says JSON.
  const isJson = text !== '' && request.headers.get('content-type')?.includes('json');
  // keys() repeats a name for each of its values, and the Map reduces them to one entry: ?a=1&a=2
  // gives a with ['1', '2'].
  return {
    url: request.url,
    method: request.method.toLowerCase(),
    query: new Map([...searchParams.keys()].map((key) => [key, searchParams.getAll(key)])),
    req: { url: request.url, body: isJson ? JSON.parse(text) : text, headers: request.headers },
  };
}

/** Texts and documents are sent unchanged, everything else as JSON. */
export function toResponse({ body, status, headers: given }: MockAnswer): Response {
  const headers = new Headers();
  // A header may have one value or a list; flat() makes a list of both. append keeps all values of
  // a name, where set would leave only the last.
  for (const [name, values] of Object.entries(given)) for (const value of [values].flat()) headers.append(name, value);
  if (body === null || STATUSES_WITHOUT_BODY.includes(status)) return new Response(null, { status, headers });
  if (typeof body === 'string' || body instanceof Blob) return new Response(body, { status, headers });
  // Response.json adds the JSON content type, unless the given headers already have one.
  return Response.json(body, { status, headers });
}
