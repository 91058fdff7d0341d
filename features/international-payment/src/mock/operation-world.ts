import { asapScheduler, map, Observable, type Subscriber } from 'rxjs';
import { type OperationDecl, type OperationOutcome, responseOf } from '../contract/operations';
import type { OperationService } from '../contract/services';
import { handlers as allHandlers, type MockHandler } from './handlers';
import type { MockWorldService } from './world';

type AnyDecl = OperationDecl<never>;
type Address = MockHandler['operationDecl'];
interface PendingRequest {
  payload: unknown;
  observer: Subscriber<OperationOutcome>;
}

const nameOf = ({ method, path }: Address) => `${method} ${path}`;

/** Answers requests in place of the bank. Tests can delay answers and replace the next one. */
export class MockOperationWorld implements OperationService {
  private readonly handlers: ReadonlyMap<string, MockHandler>;
  private autoFlushDisabled = false;
  private readonly delayed = new Set<AnyDecl>();
  private readonly pending = new Map<AnyDecl, PendingRequest[]>();
  private readonly overrides = new Map<AnyDecl, OperationOutcome>();

  constructor(
    readonly world: MockWorldService,
    handlers: readonly MockHandler[] = allHandlers,
  ) {
    this.handlers = new Map(handlers.map((handler) => [nameOf(handler.operationDecl), handler]));
  }

  invokeFullResponse<Payload, Response, BadRequest>(
    operation: OperationDecl<Payload, Response, BadRequest>,
    payload: Payload,
  ): Observable<OperationOutcome<Response, BadRequest>> {
    const decl = operation as AnyDecl;
    return new Observable<OperationOutcome>((observer) => {
      const request = { payload, observer };
      this.pending.set(decl, [...(this.pending.get(decl) ?? []), request]);
      if (this.flushesItself(decl)) this.flush(decl);
      else console.log(`Delaying request  ${nameOf(decl)}`, payload);
      return () =>
        this.pending.set(
          decl,
          this.pending.get(decl)!.filter((each) => each !== request),
        );
    }) as Observable<OperationOutcome<Response, BadRequest>>;
  }

  invoke<Payload, Response>(operation: OperationDecl<Payload, Response>, payload: Payload): Observable<Response> {
    return this.invokeFullResponse(operation, payload).pipe(map(responseOf));
  }

  has(operation: Address): boolean {
    return this.handlers.has(nameOf(operation));
  }

  /** Replaces the answer to the next request of this operation. */
  overrideNextResponse<Payload, Response, BadRequest>(
    operation: OperationDecl<Payload, Response, BadRequest>,
    outcome: OperationOutcome<Response, BadRequest>,
  ): void {
    this.overrides.set(operation as AnyDecl, outcome);
  }

  disableAutoflush(): void {
    this.autoFlushDisabled = true;
  }

  enableAutoflush(): void {
    this.autoFlushDisabled = false;
    for (const decl of this.pending.keys()) if (!this.delayed.has(decl)) this.flush(decl);
  }

  setAutoflush(operation: object, isOn: boolean): void {
    const decl = operation as AnyDecl;
    if (!isOn) return void this.delayed.add(decl);
    this.delayed.delete(decl);
    this.flush(decl);
  }

  /** Answers all pending requests of this operation. */
  flush(operation: object): void {
    const decl = operation as AnyDecl;
    for (;;) {
      const [request, ...others] = this.pending.get(decl) ?? [];
      if (!request) return;
      this.pending.set(decl, others);
      this.answer(decl, request);
    }
  }

  private flushesItself(decl: AnyDecl): boolean {
    return !this.autoFlushDisabled && !this.delayed.has(decl);
  }

  private answer(decl: AnyDecl, { payload, observer }: PendingRequest): void {
    const deliver = (outcome: OperationOutcome) => {
      observer.next(outcome);
      observer.complete();
    };
    const override = this.overrides.get(decl);
    if (override) {
      this.overrides.delete(decl);
      asapScheduler.schedule(() => deliver(override));
      return;
    }
    try {
      decl.payloadSchema(payload, 'payload');
    } catch (cause) {
      console.error(nameOf(decl), cause);
      const error = new Error(`The payload does not conform to the schema: ${(cause as Error).message}`);
      return deliver({ type: 'unknownError', error });
    }
    const handler = this.handlers.get(nameOf(decl));
    if (!handler) {
      const error = new Error(`No handler for operation ${nameOf(decl)}`);
      console.error(error.message);
      return observer.error(error);
    }
    const error = new Error('No such payment');
    deliver(handler.handle(this.world, payload as never) ?? { type: 'unknownError', error });
  }
}
