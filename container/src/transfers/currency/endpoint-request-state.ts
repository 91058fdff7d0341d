import {
  BehaviorSubject,
  catchError,
  defer,
  distinctUntilChanged,
  first,
  firstValueFrom,
  map,
  type Observable,
  of,
  tap,
} from 'rxjs';

interface RequestState<R> {
  readonly response: R | null;
  readonly isLoading: boolean;
  readonly error: unknown;
}

/** A request to the gateway and its state: loading, answer or error. */
export class EndpointRequestState<A, R> {
  private readonly state = new BehaviorSubject<RequestState<R>>({ response: null, isLoading: false, error: null });

  readonly state$ = this.state.asObservable();
  readonly response$ = this.select('response');
  readonly isLoading$ = this.select('isLoading');
  readonly error$ = this.select('error');

  constructor(private readonly endpoint: (argument: A) => Observable<R>) {}

  /** Sends the request and resolves with its first answer. Never rejects: a failure is returned as `error`. */
  invoke(argument: A): Promise<Pick<RequestState<R>, 'response' | 'error'>> {
    this.state.next({ response: null, isLoading: true, error: null });
    return firstValueFrom(
      defer(() => this.endpoint(argument)).pipe(
        first(),
        map((response) => ({ response, error: null })),
        catchError((error: unknown) => of({ response: null, error })),
        tap((result) => this.state.next({ ...result, isLoading: false })),
      ),
    );
  }

  private select<K extends keyof RequestState<R>>(field: K): Observable<RequestState<R>[K]> {
    return this.state.pipe(
      map((state) => state[field]),
      distinctUntilChanged(),
    );
  }
}
