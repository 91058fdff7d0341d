/*
 * Leads the customer through introduction, questions and result. One signal holds the
 * questionnaire with the selected answers; `setQuestion` replaces single questions in it, and
 * `evaluate` sends it as a whole. The order goes through `Orders`, its result lands in
 * `evaluation`, and the values for the result step derive from there. `retryTest` goes back to the
 * questions or loads the quiz anew. When the modal has closed, `onQuizClosed` tells the caller
 * whether access was granted.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import {
  type DismissAnswer,
  KitButton,
  KitFooter,
  KitIcon,
  KitLoadingOverlay,
  KitOutcome,
  KitPlaceholder,
  KitProgressCircle,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { finalize, map, take } from 'rxjs';
import type {
  TradingAccessEvaluation,
  TradingClass,
  TradingClassQuestion,
  TradingClassQuestionnaire,
} from '../contract';
import { InvestmentModalsService, ToastHelperService } from '../shell';
import { FailedLoadingComponent } from '../kit';
import { InvestmentHotlineService } from './investment-hotline.service';
import { isAboutClass, withQuestion } from './quiz-questions';
import { TradingAccessIntroductionComponent } from './trading-access-introduction.component';
import { TradingAccessQuestionComponent } from './trading-access-question.component';
import type { QuizClosed } from './trading-access-quiz.service';
import { TradingAccessRepositoryService } from './trading-access-repository.service';
import {
  TradingAccessResultErrorComponent,
  TradingAccessResultSuccessComponent,
} from './trading-access-result.components';

/**
 * `Result` is reached only through `evaluate`; the other two steps can be left in both directions.
 */
enum TradeAccessStep {
  Introduction,
  Question,
  Result,
}

/** The quiz that gives the customer access to a class of securities. */
@Component({
  selector: 'cx3-trading-access-quiz-modal',
  imports: [
    FailedLoadingComponent,
    KitButton,
    KitFooter,
    KitIcon,
    KitLoadingOverlay,
    KitOutcome,
    KitPlaceholder,
    KitProgressCircle,
    KitTitle,
    TradingAccessIntroductionComponent,
    TradingAccessQuestionComponent,
    TradingAccessResultErrorComponent,
    TradingAccessResultSuccessComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './trading-access-quiz-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessQuizModalComponent implements OnInit {
  private readonly hotline = inject(InvestmentHotlineService);
  private readonly lifetime = inject(DestroyRef);
  private readonly modal = inject(ModalRef);
  private readonly modals = inject(InvestmentModalsService);
  private readonly orders = inject(Orders);
  private readonly repository = inject(TradingAccessRepositoryService);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);

  readonly tradingClass = input.required<TradingClass>();
  readonly onQuizClosed = input<QuizClosed>();
  /**
   * The number known before the quiz. `currentAttemptsLeft` uses it until a result brings a newer
   * one.
   */
  readonly attemptsLeft = input<number>();

  protected readonly steps = TradeAccessStep;
  /**
   * The same signal under a second name, not a copy of its first value.
   */
  protected readonly initialTradingClass = this.tradingClass;
  protected readonly currentStep = signal(TradeAccessStep.Introduction);
  protected readonly loading = signal(false);
  protected readonly hasFailed = signal(false);
  /** True while the answers are being sent. They can't be changed then. */
  protected readonly disabled = signal(false);

  protected readonly tradingClassQuestions = signal<TradingClassQuestionnaire | undefined>(undefined);
  /**
   * Undefined before the first result, and also after an order whose outcome is unknown.
   */
  private readonly evaluation = signal<TradingAccessEvaluation | undefined>(undefined);
  protected readonly saveResult = computed(() => this.evaluation()?.saveResult);
  /**
   * `??` lets a 0 from the result stand: if the quiz was opened with 1 attempt and the result says
   * 0, this gives 0 and not 1.
   */
  protected readonly currentAttemptsLeft = computed(() => this.saveResult()?.attemptsLeft ?? this.attemptsLeft());

  /**
   * Counts from 1, so `currentQuestion` subtracts 1 to get the index.
   */
  protected readonly currentQuestionNo = signal(1);
  protected readonly noOfQuestions = computed(() => this.tradingClassQuestions()?.questions.length ?? 0);
  protected readonly currentQuestion = computed(
    () => this.tradingClassQuestions()?.questions[this.currentQuestionNo() - 1],
  );
  /**
   * With three questions this is true at number 3. It is also true without a questionnaire (1 >=
   * 0), so check first that there is a question, as `gotoNextStep` does.
   */
  protected readonly isLastQuestion = computed(() => this.currentQuestionNo() >= this.noOfQuestions());
  protected readonly headline = computed(() =>
    isAboutClass(this.currentQuestion())
      ? 'trading-access.question.header-class'
      : 'trading-access.question.header-general',
  );
  protected readonly isAboutClass = isAboutClass;

  constructor() {
    // The arrow function reads the signals when the modal asks, so the answer fits the state at
    // that moment.
    this.modal.canDismiss = () => this.canDismiss();
    // The result is read after closing, not now, when the inputs have no values yet. The caller
    // gets `false` if the customer left early, failed, or the result is unknown.
    void this.modal.closed.then(() => this.onQuizClosed()?.(this.saveResult()?.accessGranted ?? false));
  }

  /**
   * `load` reads the required input `tradingClass`, which is not yet set in the constructor.
   */
  ngOnInit(): void {
    this.load();
  }

  /**
   * `finalize` ends `loading` after an answer, after an error and when the component is destroyed,
   * so the handlers below needn't do it.
   */
  protected load(): void {
    this.hasFailed.set(false);
    this.loading.set(true);
    this.repository
      .getQuestionnaire(this.tradingClass().id)
      .pipe(
        take(1),
        finalize(() => this.loading.set(false)),
        takeUntilDestroyed(this.lifetime),
      )
      .subscribe({
        next: ({ data, message }) => {
          if (message) this.hotline.showWarningAlertWithCallButton(message);
          // The message is tested first, so `data` is not read if there is one. An empty
          // questionnaire counts as failed as well, because without a current question
          // `gotoNextStep` would do nothing.
          if (message || !data.questions.length) this.hasFailed.set(true);
          else this.tradingClassQuestions.set(data);
        },
        error: () => this.hasFailed.set(true),
      });
  }

  /**
   * Moves from the introduction to the questions, from one question to the next, and from the last
   * one to `evaluate`.
   */
  protected gotoNextStep(): void {
    const question = this.currentQuestion();
    // While the answers are being sent, a second press must not send them again, as that could use
    // another attempt.
    if (!question || this.disabled()) return;
    if (this.currentStep() === TradeAccessStep.Introduction) {
      this.currentStep.set(TradeAccessStep.Question);
      return;
    }
    // Must come before the return below: the question shows its error only once it is marked as
    // submitted. Questions that the bank has already marked as correct are neither marked nor
    // checked again.
    if (!question.correctlyAnswered) this.setQuestion({ ...question, isSubmitted: true });
    if (!question.correctlyAnswered && !question.isValid) return;
    if (this.isLastQuestion()) void this.evaluate();
    else this.currentQuestionNo.update((no) => no + 1);
  }

  /**
   * From question 3 this goes to 2, and from question 1 to the introduction. The selected answers
   * stay in the questionnaire.
   */
  protected gotoPreviousStep(): void {
    if (this.currentQuestionNo() > 1) this.currentQuestionNo.update((no) => no - 1);
    else this.currentStep.set(TradeAccessStep.Introduction);
  }

  protected setQuestion(question: TradingClassQuestion): void {
    // Without a questionnaire the value stays undefined.
    this.tradingClassQuestions.update((questionnaire) => questionnaire && withQuestion(questionnaire, question));
  }

  protected openHelpDrawer(): void {
    this.modals.showModal('TRADING_ACCESS_QUIZ_HELP', {
      modalConfig: { componentProps: { help: this.tradingClassQuestions()?.help, includeFooter: true } },
    });
  }

  protected continueTrading(): void {
    void this.modal.close();
  }

  /** Asks only the wrong answers again. */
  protected retryTest(): void {
    const results = this.evaluation()?.questionnaireWithResults;
    // Both ways below need this, since the number still points to the last question of the
    // finished round.
    this.currentQuestionNo.set(1);
    // Also false if there are no results at all or if every question in them is correct; then the
    // quiz is loaded again.
    if (results?.questions.some(({ correctlyAnswered }) => !correctlyAnswered)) {
      // The results may come without help. The help from the previous questionnaire is then kept,
      // so that `openHelpDrawer` still has something to show.
      this.tradingClassQuestions.update((previous) => ({ ...results, help: results.help ?? previous?.help }));
      this.currentStep.set(TradeAccessStep.Question);
      return;
    }
    // The bank hasn't sent the wrong answers, so the whole quiz starts again.
    this.currentStep.set(TradeAccessStep.Introduction);
    this.load();
  }

  protected openContact(): void {
    this.modals.showModal('INVESTMENT_HOTLINE');
  }

  /** Sends the answers. This uses one of the customer's attempts, so the result is shown even if it is unknown. */
  private async evaluate(): Promise<void> {
    // Can't be undefined here: the only caller, `gotoNextStep`, has checked that there is a
    // current question.
    const questionnaire = this.tradingClassQuestions()!;
    const { id, name } = this.tradingClass();
    this.disabled.set(true);
    // The second argument sends the answers and judges the reply. A message also counts as done,
    // because the bank has then replied; the code below handles it before it looks at the outcome.
    // A reply with neither message nor `saveResult` gives undefined, so it is not taken for a
    // success.
    const { outcome, answer, wasShownElsewhere } = await this.orders.place(
      {
        name: this.translate.instant('trading-access.question.order-name', { name }) as string,
        about: `trading access ${id}`,
        change: questionnaire,
        checkIfDone: () => this.hasAccess(id),
      },
      ({ send }) =>
        send(this.repository.evaluateQuestionnaire(questionnaire, id), ({ data, message }) =>
          message || data.saveResult ? 'done' : undefined,
        ),
    );
    this.disabled.set(false);
    // The step doesn't change, so the customer stays at the last question and keeps his answers.
    // The same holds for a refused order.
    if (answer?.message) return this.hotline.showWarningAlertWithCallButton(answer.message);
    if (outcome === 'refused') {
      if (!wasShownElsewhere) this.toasts.showToast();
      return;
    }
    // If the order is done without an answer, `checkIfDone` has found that the customer got access: show the quiz as
    // passed.
    const passed = { saveResult: { accessGranted: true, tradingClasses: [] } };
    // Three cases: done with an answer takes its data, done without one takes `passed`, and any
    // other outcome gives undefined. In the last case `currentAttemptsLeft` falls back to the
    // number from the input.
    this.evaluation.set(outcome === 'done' ? (answer?.data ?? passed) : undefined);
    this.currentStep.set(TradeAccessStep.Result);
  }

  /**
   * Closes without asking if nothing is selected or the result is shown. Otherwise it returns the
   * texts for a confirmation, even on the introduction, if the customer has gone back there after
   * selecting an answer.
   */
  private canDismiss(): DismissAnswer {
    const hasAnswered = this.tradingClassQuestions()?.questions.some(({ answerOptions }) =>
      answerOptions.some(({ selected }) => selected),
    );
    if (!hasAnswered || this.currentStep() === TradeAccessStep.Result) return true;
    const text = (key: string) => this.translate.instant(key) as string;
    return {
      title: text('trading-access.leave.title'),
      message: text('trading-access.leave.message'),
      okBtn: text('trading-access.leave.ok'),
      cancelBtn: text('trading-access.leave.cancel'),
    };
  }

  /**
   * Tells whether the class has full access by now. Limited access doesn't count: the customer may
   * have had it before the quiz, so it proves nothing about this order.
   */
  private hasAccess(classId: string) {
    return this.repository
      .getOverview()
      .pipe(
        map(({ data }) =>
          data.some((each) => each.tradeClassInfo.id === classId && each.hasAccess && !each.limitedAccess),
        ),
      );
  }
}
