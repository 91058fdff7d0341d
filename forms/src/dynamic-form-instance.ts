/*
 * Runs a form made of flows and pages: it keeps the answers, shows one page and decides which page
 * comes next. Answers and navigations arrive as events of the current page. Answers are merged
 * into the data, on which conditions depend, and then into the state, from which the form can be
 * resumed. Moves to another page go through `show`, which replaces the page and then emits the new
 * position. If a page has a side effect for a navigation, the result of that side effect decides
 * where the form goes.
 */
import { signal } from '@angular/core';
import { AsyncSubject, BehaviorSubject, type Observable } from 'rxjs';
import { parseCondition } from './condition';
import { DynamicFormPage } from './dynamic-form-page';
import type { DynamicFormRegistryService } from './dynamic-form-registry.service';
import type {
  DynamicFormData,
  DynamicFormModel,
  DynamicFormState,
  FormFlowModel,
  NavigationTrigger,
  SideEffectHandler,
} from './models';

export interface DynamicFormConfig {
  model: DynamicFormModel;
  /** An earlier value of `state$`, to resume the form. */
  state?: DynamicFormState;
  /**
   * Must know the element types of a page before that page is created. The constructor already
   * creates the first one.
   */
  registry: DynamicFormRegistryService;
  sideEffects: Readonly<Record<string, SideEffectHandler>>;
  /** Used to block the screen while a side effect runs. */
  loadingOverlayService?: { showLoadingOverlay(): Promise<unknown>; hideLoadingOverlay(): Promise<unknown> };
  /**
   * Goes into the state of a form that starts afresh. A resumed state keeps its own `customerId`.
   */
  customerId?: string;
}

/** A running form. Stores the answers and shows one page at a time. */
export class DynamicFormInstance {
  private readonly model: DynamicFormModel;
  private readonly dataSubject: BehaviorSubject<DynamicFormData>;
  private readonly stateSubject: BehaviorSubject<DynamicFormState>;
  private readonly finishSubject = new AsyncSubject<DynamicFormData>();
  /**
   * A signal, so that a template that reads `currentPageInstance` is updated when the page
   * changes.
   */
  private readonly page = signal<DynamicFormPage | undefined>(undefined);
  private flow: FormFlowModel;
  private isSideEffectRunning = false;

  readonly state$: Observable<DynamicFormState>;
  readonly data$: Observable<DynamicFormData>;
  /** Emits the answers once when the form is finished, also to late subscribers. */
  readonly finish$ = this.finishSubject.asObservable();

  constructor(private readonly config: DynamicFormConfig) {
    const { model, state, customerId } = config;
    this.model = model;
    this.flow = model.flows[0];
    const initial =
      state?.formVersion === model.version
        ? state
        : {
            formId: model.questionnaireId,
            formVersion: model.version,
            customerId,
            flowId: this.flow.flowId,
            pageId: this.flow.pages[0].pageId,
            data: {},
          };
    this.dataSubject = new BehaviorSubject(initial.data);
    this.stateSubject = new BehaviorSubject(initial);
    this.data$ = this.dataSubject.asObservable();
    this.state$ = this.stateSubject.asObservable();
    // Throws if a resumed state names a flow or page that the model doesn't have.
    this.transitionToFlow(initial.flowId, initial.pageId);
  }

  get currentFlowModel(): FormFlowModel {
    return this.flow;
  }

  /** Undefined after a side effect has finished the form. */
  get currentPageInstance(): DynamicFormPage | undefined {
    return this.page();
  }

  /**
   * Skips pages whose condition is false, but accepts the last page without checking its
   * condition. If only the second of four pages is closed, it goes from index 0 to index 2. On the
   * last page it shows the first page again and then finishes, in this order, so that subscribers
   * to `finish$` already find the new page.
   */
  forward(): void {
    const { pages } = this.flow;
    const current = this.pageIndex();
    if (current === pages.length - 1) {
      this.transitionToPage();
      this.finish();
      return;
    }
    let next = current + 1;
    while (next < pages.length - 1 && !this.isOpen(next)) next++;
    this.transitionToPage(pages[next].pageId);
  }

  /**
   * Goes to the nearest earlier page that is open, or to the first page, whose condition isn't
   * checked. On the first page `Math.max` keeps the index at 0, and that page is created again.
   */
  back(): void {
    let previous = Math.max(this.pageIndex() - 1, 0);
    while (previous > 0 && !this.isOpen(previous)) previous--;
    this.transitionToPage(this.flow.pages[previous].pageId);
  }

  transitionToFlow(flowId: string, pageId?: string): void {
    const flow = this.model.flows.find((candidate) => candidate.flowId === flowId);
    if (!flow) throw new Error(`Attempted to navigate to nonexisting flow ${flowId}`);
    this.show(flow, pageId);
  }

  transitionToPage(pageId?: string): void {
    this.show(this.flow, pageId);
  }

  /** Ignored while another side effect runs, so that pressing twice doesn't send the answers twice. */
  async executeSideEffect(key: string, trigger: NavigationTrigger): Promise<void> {
    if (this.isSideEffectRunning) return;
    // Set before the first `await`, so that a second press right after the first one already finds
    // it.
    this.isSideEffectRunning = true;
    const { sideEffects, loadingOverlayService } = this.config;
    try {
      // `Object.hasOwn` rejects inherited names such as `toString`. The check is inside the `try`,
      // so that this error resets the flag too.
      if (!Object.hasOwn(sideEffects, key)) throw new Error(`No side effect registered for key ${key}`);
      await loadingOverlayService?.showLoadingOverlay();
      const { flowId, pageId } = this.stateSubject.value;
      const result = await sideEffects[key](this.dataSubject.value, this.model, flowId, pageId);
      if (result.action === 'transition') this.transitionToFlow(result.flowId, result.pageId);
      else if (result.action === 'finish') this.finishWithoutPage();
      else if (trigger === 'forward') this.forward();
      else this.back();
    } finally {
      // Runs after success and failure alike. The inner `finally` resets the flag even if hiding
      // the overlay fails. Otherwise no further side effect could run.
      try {
        await loadingOverlayService?.hideLoadingOverlay();
      } finally {
        this.isSideEffectRunning = false;
      }
    }
  }

  private show(flow: FormFlowModel, pageId = flow.pages[0]?.pageId): void {
    const model = flow.pages.find((page) => page.pageId === pageId);
    if (!model) throw new Error(`Attempted to navigate to nonexisting page ${pageId} in flow ${flow.flowId}`);
    // Creates the new page before it destroys the old one. If the new page is faulty, the old one stays on screen.
    const page = new DynamicFormPage(model, this.dataSubject, this.config.registry, (key, trigger) =>
      this.executeSideEffect(key, trigger),
    );
    this.page()?.destroy();
    this.flow = flow;
    this.page.set(page);
    // Needs no unsubscribing, because `events$` completes when the page is destroyed. A navigation
    // has the name of the method that it calls, `forward` or `back`.
    page.events$.subscribe((event) => {
      if (event.type === 'data') this.merge(event.data);
      else if (event.type === 'navigation') this[event.navigation]();
    });
    this.stateSubject.next({ ...this.stateSubject.value, flowId: flow.flowId, pageId: model.pageId });
  }

  /**
   * A new answer replaces an earlier one with the same key: `{ a: '1' }` and `{ a: '2', b: '3' }`
   * give `{ a: '2', b: '3' }`. Builds a new object, so that states already emitted don't change.
   */
  private merge(answers: DynamicFormData): void {
    const data = { ...this.dataSubject.value, ...answers };
    this.dataSubject.next(data);
    this.stateSubject.next({ ...this.stateSubject.value, data });
  }

  /**
   * An `AsyncSubject` emits its last value on completion and ignores later calls, so finishing a
   * second time emits nothing.
   */
  private finish(): void {
    this.finishSubject.next(this.dataSubject.value);
    this.finishSubject.complete();
  }

  /**
   * The state keeps the position of the last page shown. `pageIndex` now returns -1, so a later
   * `forward` begins its search at index 0.
   */
  private finishWithoutPage(): void {
    this.flow = this.model.flows[0];
    this.page()?.destroy();
    this.page.set(undefined);
    this.finish();
  }

  private pageIndex(): number {
    return this.flow.pages.findIndex(({ pageId }) => pageId === this.page()?.model.pageId);
  }

  private isOpen(index: number): boolean {
    const { condition } = this.flow.pages[index];
    return !condition || parseCondition(condition)(this.dataSubject.value);
  }
}
