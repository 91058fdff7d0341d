/*
 * Gives the phone's HTTP client the interface of fetch. A standard Request normalises address and
 * options, its content is translated for the native client, and the reply becomes a standard
 * Response. A rejection that carries an HTTP status counts as an answer, and any other is thrown
 * on unchanged.
 */
import type { FetchStrategy } from './fetch-strategy';
import type { NativeHttp, NativeHttpRequest, NativeHttpResponse } from './native-http';

/**
 * A Response with one of these statuses must have a null body, or its constructor throws.
 */
const STATUSES_WITHOUT_BODY = [204, 205, 304];

/** Sends requests through the phone's own HTTP stack. A sent request can't be cancelled. */
export class NativeHttpFetchStrategy implements FetchStrategy {
  constructor(private readonly http: NativeHttp) {}

  start(): void {
    // Nothing to start: a phone can always send.
  }

  use(): never {
    throw new Error('Can only be called in mock mode');
  }

  async fetch(address: string | URL, options?: RequestInit): Promise<Response> {
    const request = new Request(address, options);
    const nativeRequest = await createNativeRequest(request);
    try {
      return createResponse(await this.http.sendRequest(request.url, nativeRequest));
    } catch (failure) {
      if (isAnswer(failure)) return createResponse(failure);
      throw failure;
    }
  }
}

async function createNativeRequest(request: Request): Promise<NativeHttpRequest> {
  const method = request.method.toLowerCase();
  const headers = Object.fromEntries(request.headers);
  // Headers lists its names in small letters. The old key is deleted so that the language isn't
  // passed on twice.
  if ('accept-language' in headers) {
    headers['Accept-Language'] = headers['accept-language'];
    delete headers['accept-language'];
  }
  const data = await request.arrayBuffer();
  if (!request.headers.has('content-type') && data.byteLength === 0) headers['Content-Type'] = 'application/json';
  // A POST or PUT without a body still sends an empty buffer, while a PATCH or DELETE without one
  // sends no data.
  const hasData = data.byteLength > 0 || method === 'put' || method === 'post';
  return { method, headers, responseType: 'blob', ...(hasData && { data, serializer: 'raw' }) };
}

/** The phone's HTTP stack also rejects if the answer has an error status. */
function isAnswer(failure: unknown): failure is NativeHttpResponse {
  const status = (failure as Partial<NativeHttpResponse> | undefined)?.status;
  return Number.isInteger(status) && status! >= 100;
}

function createResponse({ status, headers, data, error }: NativeHttpResponse): Response {
  const body = STATUSES_WITHOUT_BODY.includes(status) ? null : (data ?? error);
  return new Response(body, { status, headers });
}
