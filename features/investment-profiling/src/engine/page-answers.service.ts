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

/** The page that the flow has come to, with the customer's answers on it. Lives with the component that shows it. */
@Injectable()
export class PageAnswersService {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly flow = inject(ProfilingFlowService);
  private readonly destroyRef = inject(DestroyRef);

  /** Stays while its module is being completed. */
  readonly page = signal<FlowPage | undefined>(undefined);
  /** Only a page with questions has one. */
  readonly form = signal<UntypedFormGroup | undefined>(undefined);
  readonly allQuestions = computed((): readonly Question[] => this.page()?.questionPage?.pageForm ?? []);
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
    const counts = isList ? (answer as unknown[]).length > 0 || this.hasSavedList(controlName) : control.valid;
    this.store.dispatch(
      counts ? FlowActions.updateQuestion({ id: controlName, answer }) : FlowActions.removeAnswer({ controlName }), // of a right one that stood there before
    );
    this.followDependencies();
  }

  /** The question shows the choice meanwhile, and the former one again if the customer thinks better of it. */
  private async showAlert({ alert, ...event }: AnswerChange & { alert: ChoiceAlert }): Promise<void> {
    const { accept, cancel } = alert.alertControl.buttons;
    const form = this.form()!;
    const former = this.valueOf(event.controlName);
    pushOrRemoveFormArrayControl(form, event);
    this.refresh();
    const isAccepted = await this.overlays.showAlert({
      title: alert.title,
      message: alert.description,
      okBtn: accept,
      cancelBtn: (alert.alertControl.canCancel && cancel) || undefined,
    });
    if (this.destroyRef.destroyed) return;
    setAnswer(form, event.controlName, former);
    this.refresh();
    if (!isAccepted) return;
    if (!alert.dispatchAction) this.saveAnswer(event);
    else if (alert.dispatchAction.type.startsWith('[InvestmentProfiling]')) this.store.dispatch(alert.dispatchAction);
  }

  private follow({ flowModule, flowModuleComplete, currentPageId, answers }: ProfilingFlowState): void {
    const page = flowModule?.pages[currentPageId];
    if (!flowModule || flowModuleComplete) return;
    const former = this.followed;
    this.followed = answers;
    if (page !== this.page()) {
      this.page.set(page);
      this.form.set(
        page?.pageType === PageTypeEnum.Question ? this.flow.formBuilder(this.allQuestions(), answers) : undefined,
      );
    } else if (answers !== former) this.followAnswers(answers ?? {}, former ?? {});
    else return;
    this.followDependencies();
  }

  /** An alert of the server may change answers, too. What was typed wrong is in no store, and stays. */
  private followAnswers(answers: AnswersMap, former: AnswersMap): void {
    const form = this.form();
    if (!form) return;
    for (const question of this.allQuestions()) {
      const { controlName } = question;
      const answer = answers[controlName];
      if (answer === former[controlName]) continue;
      if (answer) setAnswer(form, controlName, answer.value);
      else if (form.controls[controlName]!.valid) setAnswer(form, controlName, defaultOf(question));
    }
  }

  /** A question that isn't shown neither holds the customer up nor keeps its answer. */
  private followDependencies(): void {
    const form = this.form();
    if (!form) return;
    for (const question of this.allQuestions()) {
      const { controlName, dependsOn } = question;
      const control = form.controls[controlName]!;
      const isShown = this.showQuestion(question, form);
      if (isShown === control.enabled) continue;
      if (isShown) control.enable();
      else {
        const isRemoved = !dependsOn?.onlyShowWhileNoAnswerIsSelected;
        if (isRemoved) setAnswer(form, controlName, defaultOf(question));
        control.disable();
        if (isRemoved && this.answers()?.[controlName]) this.store.dispatch(FlowActions.removeAnswer({ controlName }));
      }
    }
    this.refresh();
  }

  private showQuestion({ dependsOn }: Question, form: UntypedFormGroup): boolean {
    if (!dependsOn || dependsOn.dependencyType === 'VALUE') return true;
    const control = form.controls[dependsOn.controlNameDependingOn];
    if (!control) return true;
    const value: unknown = control.value;
    return dependsOn.onlyShowWhileNoAnswerIsSelected
      ? value === null || value === undefined
      : (dependsOn.values ?? []).includes(value);
  }

  private refresh(): void {
    this.form.update((form) => form && renewed(form));
  }

  /** One that is saved already has to be taken back. */
  private hasSavedList(controlName: string): boolean {
    const question = this.allQuestions().find((one) => one.controlName === controlName);
    return Array.isArray(question?.defaultValue) && question.defaultValue.length > 0;
  }
}
