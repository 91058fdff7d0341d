import { HttpClient, type HttpEvent, type HttpHandler, type HttpRequest } from '@angular/common/http';
import { ApplicationRef, inject, Injectable, PendingTasks } from '@angular/core';
import { finalize, type Observable } from 'rxjs';
import { HttpFetchBackend, ParameterizedBffClient, type RequestDescriptor } from '../http';

interface Exchange {
  /** Set if the screen in the test has to wait for the answer. */
  isAnswered?: () => void;
  end: () => void;
  readonly hasEnded: Promise<void>;
}

/** Answers the requests of the real client, and keeps them for the test. */
@Injectable({ providedIn: 'root' })
export class FakeGateway {
  /**
   * Answers by request, such as "GET cvx/general/talks": JSON or a `Response`. All other requests get the status 404.
   */
  answers: Record<string, unknown> = {};
  readonly requests: {
    request: string;
    query: Record<string, string>;
    headers: Record<string, string[]>;
    body?: unknown;
  }[] = [];
  readonly client: ParameterizedBffClient;

  private readonly application = inject(ApplicationRef);
  private readonly tasks = inject(PendingTasks);
  private readonly held = new Map<string, (exchange: Exchange) => Promise<unknown>>();
  private current!: Exchange;

  constructor() {
    const backend = new HttpFetchBackend((descriptor) => this.answer(descriptor));
    const handler: HttpHandler = { handle: (request) => this.follow(backend, request) };
    this.client = new ParameterizedBffClient(new HttpClient(handler), 'BFF');
  }

  /**
   * Delays the answer to the next such request until the returned function is called. That function resolves when the
   * app has handled the answer.
   */
  hold(request: string): (answer: unknown) => Promise<void> {
    let exchange: Exchange | undefined;
    let release!: (answer: unknown) => void;
    const answered = new Promise((resolve) => (release = resolve));
    this.held.set(request, (held) => {
      exchange = held;
      return answered;
    });
    return async (answer) => {
      release(answer);
      await exchange?.hasEnded;
      await this.application.whenStable();
    };
  }

  private follow(backend: HttpFetchBackend, request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    let end!: () => void;
    const hasEnded = new Promise<void>((resolve) => (end = resolve));
    const exchange: Exchange = { end, hasEnded };
    this.current = exchange; // the backend calls `answer` synchronously
    return backend.handle(request).pipe(
      finalize(() => {
        exchange.isAnswered?.();
        exchange.end();
      }),
    );
  }

  private async answer({
    method,
    pathPattern,
    pathParams,
    query,
    headers,
    body,
  }: RequestDescriptor): Promise<Response> {
    const exchange = this.current;
    const path = pathPattern
      .replace(/^\//, '')
      .replace(/:(\w+)/g, (segment, name: string) => pathParams[name] ?? segment);
    const request = `${method} ${path}`;
    this.requests.push({ request, query, headers, ...(body !== undefined && { body: parse(body) }) });

    const hold = this.held.get(request);
    this.held.delete(request);
    if (!hold) exchange.isAnswered = this.tasks.add();
    const answer = hold ? await hold(exchange) : this.answers[request];
    if (answer instanceof Response) return answer.clone();
    return answer === undefined ? new Response(null, { status: 404 }) : Response.json(answer);
  }
}

function parse(body: BodyInit): unknown {
  if (typeof body !== 'string') return body;
  try {
    return JSON.parse(body) as unknown;
  } catch {
    return body;
  }
}
