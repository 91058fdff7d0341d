/*
 * Keeps the form of the shown page in step with the answers in the store. A widget's change goes
 * to `change`, which may ask for confirmation first, and then to `saveAnswer`, which updates the
 * form and dispatches the answer. The new state comes back through `follow`, which builds a form
 * when the page changes or copies changed answers into the existing one. After that,
 * `followDependencies` shows or hides questions, and `refresh` replaces the form object so that
 * the signals notify their readers.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { UntypedFormGroup } from '@angular/forms';
import { Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import {
  type AnswerChange,
  type AnswersMap,
  type ChoiceAlert,
  FlowActions,
  type FlowPage,
  PageTypeEnum,
  type ProfilingFlowState,
  type Question,
  selectAnswers,
  selectFlowState,
} from '../contract';
import {
  defaultOf,
  ProfilingFlowService,
  pushOrRemoveFormArrayControl,
  renewed,
  setAnswer,
} from './profiling-flow.service';
import { findChoiceAlert } from './question-alerts';

/**
 * The shown page of the flow, with a form for the customer's answers. Each `ProfilingPageComponent` has its own
 * instance.
 */
@Injectable()
export class PageAnswersService {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly flow = inject(ProfilingFlowService);
  private readonly destroyRef = inject(DestroyRef);

  /** Keeps its value while the module is being completed. */
  readonly page = signal<FlowPage | undefined>(undefined);
  /** Undefined if the page has no questions. */
  readonly form = signal<UntypedFormGroup | undefined>(undefined);
  readonly allQuestions = computed((): readonly Question[] => this.page()?.questionPage?.pageForm ?? []);
  /**
   * Control values aren't signals, so this is recalculated because `refresh` puts a new object in
   * `form`, not because a value changes.
   */
  readonly questions = computed(() => {
    const form = this.form();
    return form ? this.allQuestions().filter((question) => this.showQuestion(question, form)) : [];
  });
  private readonly answers = this.store.selectSignal(selectAnswers);
  private followed: AnswersMap | null = null;

  constructor() {
    this.store
      .select(selectFlowState)
      .pipe(takeUntilDestroyed())
      .subscribe((state) => this.follow(state));
  }

  valueOf(controlName: string): unknown {
    return this.form()?.controls[controlName]?.value;
  }

  change(event: AnswerChange): void {
    const question = this.allQuestions().find(({ controlName }) => controlName === event.controlName);
    const alert = question && findChoiceAlert(question, event.value, this.valueOf(event.controlName));
    if (alert) void this.showAlert({ ...event, alert });
    else this.saveAnswer(event);
  }

  private saveAnswer(event: AnswerChange): void {
    const { controlName, questionType } = event;
    const form = this.form();
    const control = form?.controls[controlName];
    if (!form || !control) return;
    control.markAsDirty();
    pushOrRemoveFormArrayControl(form, event);
    const answer: unknown = control.value;
    const isList = questionType === 'MULTIPLE_SELECT';
    if (isList) form.markAllAsTouched();
    // A list with choices counts even if its validators reject it. Emptying ['x'] counts if the
    // saved list had choices, and otherwise removes the answer. Other questions must be valid.
    const counts = isList ? (answer as unknown[]).length > 0 || this.hasSavedList(controlName) : control.valid;
    this.store.dispatch(
      // drops an earlier valid answer
      counts ? FlowActions.updateQuestion({ id: controlName, answer }) : FlowActions.removeAnswer({ controlName }),
    );
    // Needed even though `follow` does this too, since that returns early if the answers object is
    // unchanged.
    this.followDependencies();
  }

  /**
   * The question shows the new choice while the alert is open. If the customer cancels, it shows the old choice again.
   */
  private async showAlert({ alert, ...event }: AnswerChange & { alert: ChoiceAlert }): Promise<void> {
    const { accept, cancel } = alert.alertControl.buttons;
    // Stays usable after `refresh`, since the renewed group holds the same controls.
    const form = this.form()!;
    const previous = this.valueOf(event.controlName);
    pushOrRemoveFormArrayControl(form, event);
    this.refresh();
    const isAccepted = await this.overlays.showAlert({
      title: alert.title,
      message: alert.description,
      okBtn: accept,
      cancelBtn: (alert.alertControl.canCancel && cancel) || undefined,
    });
    if (this.destroyRef.destroyed) return;
    // Restored also after accepting, because `saveAnswer` applies the change again. Clicking `y`
    // in ['x'] gives ['x', 'y']; without going back to ['x'], the second toggle would remove `y`.
    setAnswer(form, event.controlName, previous);
    this.refresh();
    if (!isAccepted) return;
    if (!alert.dispatchAction) this.saveAnswer(event);
    else if (alert.dispatchAction.type.startsWith('[InvestmentProfiling]')) this.store.dispatch(alert.dispatchAction);
  }

  private follow({ flowModule, flowModuleComplete, currentPageId, answers }: ProfilingFlowState): void {
    const page = flowModule?.pages[currentPageId];
    if (!flowModule || flowModuleComplete) return;
    const previous = this.followed;
    this.followed = answers;
    // Compared by identity: a module newly sent by the server brings a new page object, and the
    // form is built again from its defaults and the stored answers.
    if (page !== this.page()) {
      // Set first, because `allQuestions` below reads the page.
      this.page.set(page);
      this.form.set(
        page?.pageType === PageTypeEnum.Question ? this.flow.formBuilder(this.allQuestions(), answers) : undefined,
      );
    } else if (answers !== previous) this.followAnswers(answers ?? {}, previous ?? {});
    else return;
    this.followDependencies();
  }

  /**
   * Updates the form when the answers in the store change, for example after an alert. Invalid input is not in the
   * store, so it is kept.
   */
  private followAnswers(answers: AnswersMap, previous: AnswersMap): void {
    const form = this.form();
    if (!form) return;
    for (const question of this.allQuestions()) {
      const { controlName } = question;
      const answer = answers[controlName];
      if (answer === previous[controlName]) continue;
      if (answer) setAnswer(form, controlName, answer.value);
      else if (form.controls[controlName]!.valid) setAnswer(form, controlName, defaultOf(question));
    }
  }

  /** Disables hidden questions, so that they don't make the form invalid, and removes their answers. */
  private followDependencies(): void {
    const form = this.form();
    if (!form) return;
    for (const question of this.allQuestions()) {
      const { controlName, dependsOn } = question;
      const control = form.controls[controlName]!;
      // Reads current values in page order, so resetting one question can also hide a later one
      // that depends on it.
      const isShown = this.showQuestion(question, form);
      if (isShown === control.enabled) continue;
      if (isShown) control.enable();
      else {
        // A question that is shown while another has no answer keeps its own answer when it is
        // hidden.
        const isRemoved = !dependsOn?.onlyShowWhileNoAnswerIsSelected;
        if (isRemoved) setAnswer(form, controlName, defaultOf(question));
        // Disabled before the dispatch, so a `follow` caused by it finds the control up to date
        // and doesn't remove the answer again.
        control.disable();
        if (isRemoved && this.answers()?.[controlName]) this.store.dispatch(FlowActions.removeAnswer({ controlName }));
      }
    }
    this.refresh();
  }

  private showQuestion({ dependsOn }: Question, form: UntypedFormGroup): boolean {
    if (!dependsOn || dependsOn.dependencyType === 'VALUE') return true;
    const control = form.controls[dependsOn.controlNameDependingOn];
    // The other question isn't on this page, so its value can't hide this one.
    if (!control) return true;
    const value: unknown = control.value;
    return dependsOn.onlyShowWhileNoAnswerIsSelected
      ? value === null || value === undefined
      : (dependsOn.values ?? []).includes(value);
  }

  private refresh(): void {
    this.form.update((form) => form && renewed(form));
  }

  /** Whether the saved list has choices. If so, an empty list must be saved too. */
  private hasSavedList(controlName: string): boolean {
    const question = this.allQuestions().find((one) => one.controlName === controlName);
    return Array.isArray(question?.defaultValue) && question.defaultValue.length > 0;
  }
}
