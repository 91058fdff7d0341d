/*
 * Creates the elements of a page and sorts their events. Answers go straight to `events$`,
 * navigations first pass the side effects of the page, and reports of validity are combined into
 * one value for the page. Conditions are evaluated on the answers of the whole form, so an answer
 * can show or hide elements on the same page. The subscriptions start in the constructor and end
 * with `destroy`, which is needed because the stream of answers outlives the page.
 */
import {
  BehaviorSubject,
  combineLatest,
  defaultIfEmpty,
  distinctUntilChanged,
  filter,
  map,
  merge,
  NEVER,
  type Observable,
  of,
  startWith,
  Subject,
  takeUntil,
} from 'rxjs';
import { parseCondition } from './condition';
import type { DynamicFormRegistryService } from './dynamic-form-registry.service';
import type {
  DynamicFormData,
  FormPageModel,
  NavigationTrigger,
  PageElementEvent,
  PageElementInstance,
  PageElementModel,
} from './models';

/** A page on screen. Knows its elements, which of them are visible, and whether the visible ones are valid. */
export class DynamicFormPage {
  private readonly destroyed$ = new Subject<void>();
  private readonly navigation$ = new Subject<PageElementEvent>();
  /**
   * Starts as false, so that a factory that subscribes at once doesn't see a valid page before the
   * elements have been checked.
   */
  private readonly validity$ = new BehaviorSubject(false);

  readonly pageValidity$: Observable<boolean> = this.validity$.pipe(distinctUntilChanged());
  readonly elementInstances: readonly PageElementInstance[];
  readonly elementVisibility: readonly Observable<boolean>[];
  /** Emits new answers, and navigations that trigger no side effect. */
  readonly events$: Observable<PageElementEvent>;

  constructor(
    readonly model: FormPageModel,
    data$: BehaviorSubject<DynamicFormData>,
    registry: DynamicFormRegistryService,
    private readonly executeSideEffect: (key: string, trigger: NavigationTrigger) => Promise<void>,
  ) {
    const { pageValidity$, destroyed$ } = this;
    this.elementInstances = model.pageElements.map((element) => {
      const registration = registry.pageElements.get(element.type);
      if (!registration) return unknownElement(element);
      const context = { model: element, pageValidity$, registry, data: data$.value };
      return registration.factory?.(context) ?? { model: element, events$: NEVER };
    });
    // `parseCondition` runs while the page is created, so a condition that can't be read makes the
    // constructor throw.
    this.elementVisibility = model.pageElements.map(({ condition }) =>
      condition ? data$.pipe(map(parseCondition(condition)), distinctUntilChanged(), takeUntil(destroyed$)) : of(true),
    );

    const events$ = merge(...this.elementInstances.map((instance) => instance.events$)).pipe(takeUntil(destroyed$));
    // `navigation$` never completes by itself, so the merged stream needs its own `takeUntil`.
    this.events$ = merge(events$.pipe(filter(({ type }) => type === 'data')), this.navigation$).pipe(
      takeUntil(destroyed$),
    );
    events$.subscribe((event) => {
      if (event.type === 'navigation') void this.navigate(event);
    });
    // Each element has a first value at once, so `validity$` is up to date when the constructor
    // returns.
    combineLatest(this.elementInstances.map((instance, index) => this.countsAsValid(instance, index)))
      .pipe(
        defaultIfEmpty([]), // A page without elements is valid.
        map((elements) => elements.every(Boolean)),
        takeUntil(destroyed$),
      )
      .subscribe((isValid) => this.validity$.next(isValid));
  }

  destroy(): void {
    this.destroyed$.next();
  }

  /**
   * A hidden element counts as valid. `isValid` is asked once, when the page is created, and a
   * missing one means valid. After that only `validity` events count, so an element must emit one
   * when its validity changes.
   */
  private countsAsValid(instance: PageElementInstance, index: number): Observable<boolean> {
    const isValid$ = instance.events$.pipe(
      filter((event) => event.type === 'validity'),
      map(({ valid }) => valid),
      startWith(instance.isValid?.() ?? true),
    );
    return combineLatest([this.elementVisibility[index], isValid$]).pipe(
      map(([isVisible, isValid]) => !isVisible || isValid),
    );
  }

  /** If a side effect fails, the error goes to the application's error handler. */
  private async navigate(event: PageElementEvent & { type: 'navigation' }): Promise<void> {
    const { navigation } = event;
    const sideEffects = this.model.sideEffects?.filter(({ trigger }) => trigger === navigation) ?? [];
    // With side effects, `executeSideEffect` changes the page. Emitting the event as well would
    // move the form twice.
    if (sideEffects.length === 0) return this.navigation$.next(event);
    // Runs them one after another. If one fails, the rest don't run.
    for (const { key } of sideEffects) await this.executeSideEffect(key, navigation);
  }
}

/** An element of an unknown type can't be answered. If it is required, the page never becomes valid. */
const unknownElement = (model: PageElementModel): PageElementInstance => ({
  model,
  events$: NEVER,
  // While its condition hides the element, this result doesn't count, and the page can still
  // become valid.
  isValid: () => !model.validators?.some(({ type }) => type === 'required'),
});
