import { HttpErrorResponse, type HttpHeaders, type HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, map, type Observable, of, throwError } from 'rxjs';
import * as z from 'zod/mini';
import { type OperationDecl, type OperationOutcome, type OperationService, responseOf, type Schema } from '../contract';

interface HttpExchange {
  method: string;
  path: string;
  pathParams: Record<string, string>;
  queryParams: Record<string, string | number | boolean>;
  headers: HttpHeaders;
  payload: unknown;
}
type Answer = HttpResponse<unknown> | HttpErrorResponse;

/** Sends operations to the bank's gateway, and checks what goes out and what comes back. */
@Injectable({ providedIn: 'root' })
export class OperationClient implements OperationService {
  private readonly client = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  invokeFullResponse<Payload, Response, BadRequest>(
    operation: OperationDecl<Payload, Response, BadRequest>,
    payload: Payload,
  ): Observable<OperationOutcome<Response, BadRequest>> {
    const checked = z.safeParse(operation.payloadSchema, payload);
    if (!checked.success) {
      logMismatch('Payload', operation, checked.error);
      return throwError(() => withoutValues(checked.error));
    }
    const fields = Object.entries(checked.data as Record<string, unknown>);
    const pick = (names: readonly string[]) => fields.filter(([name]) => names.includes(name));
    const { method, path, version, pathParameters, queryParameters } = operation;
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

  /** One exchange; an error that the gateway answers is an answer too. */
  request({ method, path, pathParams, queryParams, headers, payload }: HttpExchange): Observable<Answer> {
    const options = {
      headers,
      params: queryParams,
      observe: 'response' as const,
      ...(Object.keys(pathParams).length > 0 && { pathParams }),
    };
    const send = (): Observable<Answer> => {
      if (method === 'GET') return this.client.get<Answer>(path, options);
      if (method === 'POST') return this.client.post<Answer>(path, payload, options);
      throw new Error(`Unsupported operation ${method}`);
    };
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
  const check = <T, Type extends string>(type: Type, schema?: Schema<T>) => {
    if (!schema) return { type, response: body as T };
    const checked = z.safeParse(schema, body);
    if (checked.success) return { type, response: checked.data };
    logMismatch(`Answer ${status}`, operation, checked.error);
    return { type: 'unknownError' as const, error: withoutValues(checked.error) };
  };
  if (status >= 200 && status < 300) return check('success', operation.responseSchema);
  if (status === 400) return { ...check('badRequest', operation.badRequestResponseSchema), status };
  if (status === 500) return { ...check('serverError', operation.serverErrorResponseSchema), status };
  return { type: 'unknownError', error: new Error(`Unexpected status code ${status} ${statusText}`), status };
}

type Issues = Pick<z.core.$ZodError, 'issues'>;
/** Names the fields alone: their values are the customer's. */
const withoutValues = ({ issues }: Issues) =>
  new Error(`Wrong fields: ${issues.map(({ path }) => path.join('.') || '(all)').join(', ')}`);

function logMismatch(what: string, { method, path }: Pick<OperationDecl, 'method' | 'path'>, error: Issues): void {
  console.error(`${what} of ${method} ${path} breaks its schema. ${withoutValues(error).message}`);
}
