/*
 * Turns a declared operation and its payload into one HTTP request, and the answer into a typed
 * outcome. The payload is checked first, then split by field name into path, query and body;
 * request sends it and hands HTTP errors on as ordinary answers, so that classify can sort all of
 * them by status. check guards both directions: a mismatch is published on misunderstood$ and
 * returned as an error instead of being thrown. invoke is the short form for callers that want the
 * plain response.
 */
import { HttpErrorResponse, type HttpHeaders, type HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, misunderstood$, ParameterizedBffClient, type Read } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, map, type Observable, of, throwError } from 'rxjs';
import { type OperationDecl, type OperationOutcome, type OperationService, responseOf } from '../contract';

interface HttpExchange {
  method: string;
  path: string;
  pathParams: Record<string, string>;
  queryParams: Record<string, string | number | boolean>;
  headers: HttpHeaders;
  payload: unknown;
}
type Answer = HttpResponse<unknown> | HttpErrorResponse;

/** Sends operations to the bank's gateway, and checks payloads and answers against their schemas. */
@Injectable({ providedIn: 'root' })
export class OperationClient implements OperationService {
  private readonly client = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  invokeFullResponse<Payload, Response, BadRequest>(
    operation: OperationDecl<Payload, Response, BadRequest>,
    payload: Payload,
  ): Observable<OperationOutcome<Response, BadRequest>> {
    // Runs when the method is called, not on subscription. A mismatch still reaches the caller
    // through the Observable, and no request is made.
    const checked = check(operation.payloadSchema, payload, `payload of ${nameOf(operation)}`);
    if ('error' in checked) return throwError(() => checked.error);
    // The fields come from the payload as given, not from the schema's result, so fields that the
    // schema doesn't know are sent too.
    const fields = Object.entries(payload as object) as [string, unknown][];
    const pick = (names: readonly string[]) => fields.filter(([name]) => names.includes(name));
    const { method, path, version, pathParameters, queryParameters } = operation;
    // With id in the path list and page and filter in the query list, { id: 'a/b', page: '2',
    // filter: null, secret: '4711' } gives the query { page: '2' } and the body { secret: '4711'
    // }. Null is left out of the query but stays in the body.
    return this.request({
      method,
      path,
      pathParams: Object.fromEntries(pick(pathParameters)) as Record<string, string>,
      queryParams: Object.fromEntries(
        pick(queryParameters).filter(([, value]) => value !== null && value !== undefined),
      ) as Record<string, string>,
      headers: this.headers.getVersionHeader(version),
      payload: Object.fromEntries(
        fields.filter(([name]) => !pathParameters.includes(name) && !queryParameters.includes(name)),
      ),
    }).pipe(map((answer) => classify(operation, answer)));
  }

  invoke<Payload, Response>(operation: OperationDecl<Payload, Response>, payload: Payload): Observable<Response> {
    return this.invokeFullResponse(operation, payload).pipe(map(responseOf));
  }

  /** Sends a request. HTTP errors are returned as answers, too. */
  request({ method, path, pathParams, queryParams, headers, payload }: HttpExchange): Observable<Answer> {
    const options = {
      headers,
      params: queryParams,
      observe: 'response' as const,
      ...(Object.keys(pathParams).length > 0 && { pathParams }),
    };
    const send = (): Observable<Answer> => {
      // A GET has no body, so fields outside the path and query lists are dropped here.
      if (method === 'GET') return this.client.get<Answer>(path, options);
      if (method === 'POST') return this.client.post<Answer>(path, payload, options);
      throw new Error(`Unsupported operation ${method}`);
    };
    // defer sends a new request for each subscription, and turns the exception for an unsupported
    // method into an error of the Observable. Because HTTP errors become values, a retry placed
    // after this sees only other failures.
    return defer(send).pipe(
      catchError((error: unknown) => (error instanceof HttpErrorResponse ? of(error) : throwError(() => error))),
    );
  }
}

function classify<Response, BadRequest>(
  operation: Omit<OperationDecl<unknown, Response, BadRequest>, 'payloadSchema'>,
  answer: Answer,
): OperationOutcome<Response, BadRequest> {
  const { status, statusText } = answer;
  const body: unknown = answer instanceof HttpErrorResponse ? answer.error : answer.body;
  // Without a schema the body passes unchecked. If the check fails, the outcome becomes
  // unknownError, whatever type was asked for.
  const read = <T, Type extends string>(type: Type, schema?: Read<T>) => {
    if (!schema) return { type, response: body as T };
    const checked = check(schema, body, `answer ${status} of ${nameOf(operation)}`);
    return 'error' in checked ? { type: 'unknownError' as const, ...checked } : { type, ...checked };
  };
  // False also for an HTML page with status 200, which a firewall may send instead of the bank's answer.
  if (answer.ok) return read('success', operation.responseSchema);
  // The status is added last, so a refusal that breaks its schema keeps its 400 as well.
  if (status === 400) return { ...read('badRequest', operation.badRequestResponseSchema), status };
  if (status === 500) return { ...read('serverError', operation.serverErrorResponseSchema), status };
  return { type: 'unknownError', error: new Error(`Unexpected status code ${status} ${statusText}`), status };
}

/**
 * Uses the path with its placeholders, so no id from the payload gets into a report.
 */
const nameOf = ({ method, path }: Pick<OperationDecl, 'method' | 'path'>) => `${method} ${path}`;

/** Reports a mismatch. The report names only the fields, because their values are the customer's data. */
function check<T>(schema: Read<T>, value: unknown, place: string): { response: T } | { error: Error } {
  try {
    return { response: schema(value, place) };
  } catch (error) {
    misunderstood$.next((error as Error).message);
    return { error: error as Error };
  }
}
