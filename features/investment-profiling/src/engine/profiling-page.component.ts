import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule, UntypedFormGroup } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  KitButton,
  KitCard,
  KitFailed,
  KitFooter,
  KitLoadingOverlay,
  KitPlaceholder,
  KitSteps,
  KitTitle,
  Overlays,
} from '@tx-q7700/kit';
import { distinctUntilChanged, filter, firstValueFrom, skip } from 'rxjs';
import { ChapterComponent } from '../answers/chapter.component';
import { IntroPageComponent } from '../answers/intro-page.component';
import { QuestionBuilderComponent } from '../answers/question-builder.component';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import {
  type AnswerChange,
  type AnswersMap,
  type ChoiceAlert,
  type Direction,
  type EndReason,
  FlowActions,
  type FlowPage,
  FooterTypeEnum,
  initialFlowState,
  type NavigationTrigger,
  PageTypeEnum,
  ProfileActions,
  type ProfilingFlowState,
  type Question,
  QuestionTypeEnum,
  selectFlowModuleComplete,
  selectFlowState,
  selectPagePosition,
} from '../contract';
import { ChapterFooterComponent } from '../display/chapter-footer.component';
import { QuestionFooterComponent } from '../display/question-footer.component';
import { defaultOf, ProfilingFlowService, setAnswer } from './profiling-flow.service';
import { findChoiceAlert, triggerAlert } from './question-alerts';

const FOCUSABLE = 'input, textarea, select, button, ion-checkbox, ion-radio, ion-range, ion-select, [tabindex="0"]';
/** What takes the focus inside a slider or a dropdown. */
const INNER = 'button, [tabindex="0"]';
/** Their widgets show what is wrong with the answer. */
const TELL_THEMSELVES: ReadonlySet<QuestionTypeEnum> = new Set([
  QuestionTypeEnum.SingleSelect,
  QuestionTypeEnum.SingleSelectDropdown,
  QuestionTypeEnum.Number,
  QuestionTypeEnum.Text,
  QuestionTypeEnum.DateSpecific,
  QuestionTypeEnum.MultipleSelect,
]);
const isEnd = (trigger: NavigationTrigger): trigger is 'CLOSE' | 'ABORT' => trigger === 'CLOSE' || trigger === 'ABORT';

/** The page of the questions that the flow has come to, whatever the server has put on it. */
@Component({
  selector: 'tmq-oip-profiling',
  imports: [
    ChapterComponent,
    ChapterFooterComponent,
    IntroPageComponent,
    KitButton,
    KitCard,
    KitFailed,
    KitFooter,
    KitLoadingOverlay,
    KitPlaceholder,
    KitSteps,
    KitTitle,
    QuestionBuilderComponent,
    QuestionFooterComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './profiling-page.component.html',
  styleUrl: './profiling-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilingPageComponent {
  readonly flowCompleted = output<EndReason>();

  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly flow = inject(ProfilingFlowService);
  private readonly translate = inject(TranslateService);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly state = signal<ProfilingFlowState>(initialFlowState);
  protected readonly activePage = signal<FlowPage | undefined>(undefined);
  /** A new group around the same controls whenever one of them changes: that is how the questions notice. */
  protected readonly form = signal<UntypedFormGroup | undefined>(undefined);

  protected readonly isLoading = computed(() => this.state().isLoading);
  protected readonly hasFailed = computed(() => !this.state().flowModule && !this.isLoading() && !!this.state().error);
  protected readonly title = computed(() => this.state().flowModule?.title ?? '');
  protected readonly steps = computed(() => this.state().flowModule?.pages.length ?? 0);
  protected readonly questions = computed(() => {
    const form = this.form();
    return form ? this.questionsOf(this.activePage()).filter((question) => this.showQuestion(question, form)) : [];
  });
  protected readonly footer = computed(() => {
    const page = this.activePage();
    if (!page || !this.state().flowModule || this.hideFooter()) return undefined;
    if (page.pageType === PageTypeEnum.Question) return 'question';
    if (page.pageType !== PageTypeEnum.Intro) return 'chapter';
    const type = page.introPage?.footerType;
    return type === FooterTypeEnum.Question ? 'question' : type === FooterTypeEnum.Intro ? 'intro' : undefined;
  });
  protected readonly hideFooter = computed(() => {
    const page = this.activePage();
    if (!page) return true;
    if (page.pageType === PageTypeEnum.Chapter && page.chapterPage && !page.chapterPage.summary) return true;
    const { nextPageNavigationButton: next, previousPageNavigationButton: previous } = page.navigationButtonsV2 ?? {};
    return next?.showBtn === false && previous?.showBtn === false;
  });

  protected readonly PageTypeEnum = PageTypeEnum;
  private isAsking = false;

  constructor() {
    const untilDestroyed = <T>() => takeUntilDestroyed<T>(this.destroyRef);
    this.store
      .select(selectFlowState)
      .pipe(untilDestroyed())
      .subscribe((state) => this.follow(state));
    this.store
      .select(selectPagePosition)
      .pipe(skip(1), untilDestroyed())
      .subscribe(() => this.showBeginning());
    this.store
      .select(selectFlowModuleComplete)
      .pipe(distinctUntilChanged(), filter(Boolean), untilDestroyed())
      .subscribe(() => this.flowCompleted.emit('COMPLETED'));
    this.actions$
      .pipe(ofType(FlowActions.endProfilingSuccess), untilDestroyed())
      .subscribe(() => this.flowCompleted.emit('CLOSE'));
  }

  // ---------- Answers

  protected change(event: AnswerChange): void {
    const question = this.questionsOf(this.activePage()).find(({ controlName }) => controlName === event.controlName);
    const alert = question && findChoiceAlert(question, event.value, this.valueOf(event.controlName));
    if (alert) void this.showAlert({ ...event, alert });
    else this.saveAnswer(event);
  }

  private saveAnswer(event: AnswerChange): void {
    const { controlName, value, questionType } = event;
    const form = this.form();
    const control = form?.controls[controlName];
    if (!form || !control) return;
    control.markAsDirty();
    if (questionType === 'MULTIPLE_SELECT') {
      this.pushOrRemoveFormArrayControl(event);
      form.markAllAsTouched();
      const chosen = control.value as unknown[];
      // One that is saved already has to be taken back.
      if (chosen.length === 0 && !this.hasSavedList(controlName))
        this.store.dispatch(FlowActions.removeAnswer({ controlName }));
      else this.store.dispatch(FlowActions.updateQuestion({ id: controlName, answer: chosen }));
    } else {
      control.setValue(value);
      this.store.dispatch(
        control.valid
          ? FlowActions.updateQuestion({ id: controlName, answer: value })
          : FlowActions.removeAnswer({ controlName }), // of a right one that stood there before
      );
    }
    this.followDependencies();
  }

  private pushOrRemoveFormArrayControl({ controlName, value }: AnswerChange): void {
    const chosen = this.valueOf(controlName) as unknown[];
    setAnswer(
      this.form()!,
      controlName,
      chosen.includes(value) ? chosen.toSpliced(chosen.indexOf(value), 1) : [...chosen, value],
    );
  }

  /** The question shows the choice meanwhile, and the former one again if the customer thinks better of it. */
  private async showAlert({ alert, ...event }: AnswerChange & { alert: ChoiceAlert }): Promise<void> {
    const { accept, cancel } = alert.alertControl.buttons;
    const form = this.form()!;
    const former = this.valueOf(event.controlName);
    if (event.questionType === 'MULTIPLE_SELECT') this.pushOrRemoveFormArrayControl(event);
    else setAnswer(form, event.controlName, event.value);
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

  /** What is wrong with an answer whose widget doesn't tell. */
  protected errorOf({ controlName, questionType }: Question): string | null {
    const control = this.form()?.controls[controlName];
    if (!control?.touched || !control.invalid || TELL_THEMSELVES.has(questionType)) return null;
    return (
      (control.errors?.['errorMessage'] as string | undefined) ||
      this.translate.instant('investmentProfiling.flow.answerMissing')
    );
  }

  /** Tells of a wrong answer once the customer has left it. */
  protected leave({ controlName }: Question, { currentTarget, relatedTarget }: FocusEvent): void {
    const control = this.form()?.controls[controlName];
    if (!control?.dirty || control.touched || (currentTarget as Element).contains(relatedTarget as Node | null)) return;
    control.markAsTouched();
    this.refresh();
  }

  // ---------- The way through the pages

  protected navigatePage(direction: Direction): void {
    if (this.isLoading() || this.isAsking) return;
    if (direction === 'PREV') return this.store.dispatch(FlowActions.goToPreviousPage());
    const page = this.activePage();
    const form = this.form();
    if (page?.pageType === PageTypeEnum.Question && (!form || form.invalid)) return this.showErrors();
    if (page?.urlAlert) void this.ask(this.showUrlAlert());
    else if (this.questionsOf(page).some(({ alert }) => alert)) void this.ask(this.showNavigationAlert());
    else this.moveForward();
  }

  /** A second press meanwhile would ask twice, and lead past the next page. */
  private async ask(alert: Promise<void>): Promise<void> {
    this.isAsking = true;
    await alert.finally(() => (this.isAsking = false));
  }

  protected trigger(trigger: NavigationTrigger): void {
    if (trigger === 'BACK') this.navigatePage('PREV');
    else if (isEnd(trigger)) void this.end(trigger);
    else this.navigatePage('NEXT');
  }

  protected openChapter(flowModuleId?: string): void {
    if (this.isLoading()) return;
    if (!flowModuleId) return this.navigatePage('NEXT');
    // An answer that couldn't be saved here is none to the questions of the chapter.
    const controlName = this.activePage()?.chapterPage?.controlName;
    if (controlName) this.store.dispatch(FlowActions.removeAnswer({ controlName }));
    this.store.dispatch(FlowActions.loadFlowModule({ flowModuleId }));
  }

  protected passIntro(): void {
    this.store.dispatch(FlowActions.introGoToNextPage());
  }

  protected loadAgain(): void {
    const flowModuleId = this.state().requestedModuleId;
    if (flowModuleId) this.store.dispatch(FlowActions.loadFlowModule({ flowModuleId }));
  }

  /** A button in the form keeps its own Enter. */
  protected pressEnter(event: Event): void {
    if (!(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    this.navigatePage('NEXT');
  }

  private async showNavigationAlert(): Promise<void> {
    const question = this.questionsOf(this.activePage()).find(({ alert }) => alert)!;
    const { title, message, buttons } = question.alert!;
    const isTriggered = triggerAlert(question, this.valueOf(question.controlName));
    const mayGoOn =
      !isTriggered ||
      (await this.overlays.showAlert({
        title,
        message,
        okBtn: buttons.btnOk,
        cancelBtn: buttons.btnCancel ?? undefined,
      }));
    if (mayGoOn && !this.destroyRef.destroyed) this.moveForward();
  }

  private async showUrlAlert(): Promise<void> {
    const { title, description, okButtonText, cancelButtonText, url } = this.activePage()!.urlAlert!;
    const isAccepted = await this.overlays.showAlert({
      title,
      message: description,
      icon: { name: 'information' },
      okBtn: okButtonText,
      cancelBtn: cancelButtonText ?? undefined,
    });
    if (this.destroyRef.destroyed) return;
    if (isAccepted) {
      await this.overlays.showLoadingOverlay(true);
      try {
        const flowModule = await firstValueFrom(this.gateway.postUrlAlert(url));
        if (flowModule && !this.destroyRef.destroyed) this.store.dispatch(FlowActions.setFlowModule({ flowModule }));
      } catch {
        const translationKey = 'investmentProfiling.flow.notFetched';
        this.store.dispatch(ProfileActions.showToast({ theme: 'warning', translationKey }));
      } finally {
        await this.overlays.hideLoadingOverlay();
      }
    }
    if (!this.destroyRef.destroyed) this.moveForward();
  }

  private moveForward(): void {
    const trigger = this.state().pageNavigationTrigger;
    if (isEnd(trigger)) void this.end(trigger);
    else this.store.dispatch(FlowActions.goToNextPage());
  }

  /** What the customer has answered on the page is kept. */
  private async end(reason: EndReason): Promise<void> {
    const { answers, isLoading } = this.state();
    if (isLoading) return;
    if (answers && Object.keys(answers).length > 0) {
      const outcome = firstValueFrom(
        this.actions$.pipe(ofType(FlowActions.saveAnswersSuccess, FlowActions.saveAnswersFailure)),
      );
      this.store.dispatch(FlowActions.saveAnswers({ answers }));
      if ((await outcome).type === FlowActions.saveAnswersFailure.type) return;
    }
    if (!this.destroyRef.destroyed) this.flowCompleted.emit(reason);
  }

  // ---------- The page follows the store

  private follow(state: ProfilingFlowState): void {
    const former = this.state();
    this.state.set(state);
    const { flowModule, flowModuleComplete, currentPageId, answers } = state;
    if (!flowModule || flowModuleComplete) return;
    const page = flowModule.pages[currentPageId];
    if (page !== this.activePage()) {
      this.activePage.set(page);
      this.form.set(
        page?.pageType === PageTypeEnum.Question ? this.flow.formBuilder(this.questionsOf(page), answers) : undefined,
      );
    } else if (answers !== former.answers) this.takeAnswers(answers ?? {}, former.answers ?? {});
    else return;
    this.followDependencies();
  }

  /** Some questions put their answers into the store themselves. What was never recorded stays as it was typed. */
  private takeAnswers(answers: AnswersMap, former: AnswersMap): void {
    const form = this.form();
    if (!form) return;
    for (const [name, answer] of Object.entries(answers))
      if (answer !== former[name]) setAnswer(form, name, answer.value);
  }

  /** A question that isn't shown neither holds the customer up nor keeps its answer. */
  private followDependencies(): void {
    const form = this.form();
    if (!form) return;
    for (const question of this.questionsOf(this.activePage())) {
      const { controlName, dependsOn } = question;
      const control = form.controls[controlName]!;
      const isShown = this.showQuestion(question, form);
      if (isShown === control.enabled) continue;
      if (isShown) control.enable();
      else {
        const isRemoved = !dependsOn?.onlyShowWhileNoAnswerIsSelected;
        if (isRemoved) setAnswer(form, controlName, defaultOf(question));
        control.disable();
        if (isRemoved && this.state().answers?.[controlName])
          this.store.dispatch(FlowActions.removeAnswer({ controlName }));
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
    this.form.update((form) => form && new UntypedFormGroup({ ...form.controls }));
  }

  private showErrors(): void {
    const form = this.form();
    if (!form) return;
    form.markAllAsTouched();
    this.refresh();
    const wrong = this.questions().findIndex(({ controlName }) => form.controls[controlName]!.invalid);
    afterNextRender(
      () => {
        const question = this.host.querySelectorAll('.question')[wrong];
        const field = question?.querySelector<HTMLElement>(FOCUSABLE);
        const inner = field?.matches('ion-range, ion-select') && field.shadowRoot?.querySelector<HTMLElement>(INNER);
        (inner || field)?.focus({ preventScroll: true });
        question?.scrollIntoView?.({ block: 'center', behavior: 'smooth' });
      },
      { injector: this.injector },
    );
  }

  /** Each page is read from its beginning. */
  private showBeginning(): void {
    afterNextRender(
      () => {
        const modal = this.host.closest<HTMLElement>('[role=dialog]');
        modal?.focus({ preventScroll: true });
        modal?.querySelector('.kit-overlay-body')?.scrollTo?.({ top: 0 });
      },
      { injector: this.injector },
    );
  }

  private readonly questionsOf = (page?: FlowPage): readonly Question[] => page?.questionPage?.pageForm ?? [];
  private readonly valueOf = (controlName: string): unknown => this.form()?.controls[controlName]?.value;
  private hasSavedList(controlName: string): boolean {
    const question = this.questionsOf(this.activePage()).find((one) => one.controlName === controlName);
    return Array.isArray(question?.defaultValue) && question.defaultValue.length > 0;
  }
}
