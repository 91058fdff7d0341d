import { BehaviorSubject, distinctUntilChanged, firstValueFrom, map, type Observable } from 'rxjs';

export interface RequestState<R> {
  readonly response: R | null;
  readonly isLoading: boolean;
  readonly error: unknown;
}

/** One call of the gateway, and how far it is. */
export class EndpointRequestState<A, R> {
  private readonly state = new BehaviorSubject<RequestState<R>>({ response: null, isLoading: false, error: null });

  readonly state$ = this.state.asObservable();
  readonly response$ = this.select('response');
  readonly isLoading$ = this.select('isLoading');
  readonly error$ = this.select('error');

  constructor(private readonly endpoint: (argument: A) => Observable<R>) {}

  /** Never fails: an error is part of the result. */
  readonly invoke = async (argument: A): Promise<Pick<RequestState<R>, 'response' | 'error'>> => {
    this.state.next({ response: null, isLoading: true, error: null });
    const result = await this.call(argument);
    this.state.next({ ...result, isLoading: false });
    return result;
  };

  private async call(argument: A) {
    try {
      return { response: await firstValueFrom(this.endpoint(argument)), error: null };
    } catch (error) {
      return { response: null, error };
    }
  }

  private select<K extends keyof RequestState<R>>(field: K): Observable<RequestState<R>[K]> {
    return this.state.pipe(
      map((state) => state[field]),
      distinctUntilChanged(),
    );
  }
}
