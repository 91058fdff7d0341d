/*
 * Shows one question and writes each choice back into the `question` model as a new object, so the
 * parent that binds the model holds the selection. `validate` stores in the same object whether
 * the question is answered. The component never sets `isSubmitted` itself; it only reads it to
 * decide whether an error is due.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  model,
  type OnInit,
  output,
  viewChild,
} from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon, KitItem, KitOption } from '@tx-q7700/kit';
import type { TradingClassAnswerOption, TradingClassQuestion } from '../contract';
import { hasOneAnswer, isAboutClass, isAboutEducation, isAnswered, withSelection } from './quiz-questions';

/**
 * Shared by all instances, so that each heading gets its own id: the first is
 * `cx3-quiz-question-1`, the next `cx3-quiz-question-2`.
 */
let count = 0;

/** One question of the quiz. The selection is stored in the question itself. */
@Component({
  selector: 'cx3-trading-access-question',
  imports: [IonRadioGroup, KitButton, KitCard, KitIcon, KitItem, KitOption, TranslatePipe],
  host: { class: 'kit-stack' },
  templateUrl: './trading-access-question.component.html',
  styles: `
    h2 {
      outline: 0;
    }
    .is-error {
      border-radius: var(--kit-radius-control);
      outline: 2px solid var(--kit-danger);
      outline-offset: 4px;
    }
    .error {
      margin-block-end: var(--kit-space-s);
      color: var(--kit-text-color-danger);
    }
    .intro {
      margin-block-start: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessQuestionComponent implements OnInit {
  readonly question = model.required<TradingClassQuestion>();
  readonly showTradingClassHelpClicked = output();

  protected readonly isAboutClass = isAboutClass;
  protected readonly hasOneAnswer = hasOneAnswer;
  protected readonly headingId = `cx3-quiz-question-${++count}`;
  /**
   * An unanswered question shows no error until it has been submitted.
   */
  protected readonly hasError = computed(() => this.question().isSubmitted && !this.question().isValid);
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  constructor() {
    // Moves the focus to the heading, so that the page scrolls to it and a screen reader reads it.
    afterNextRender(() => this.heading().nativeElement.focus());
  }

  /**
   * Finds the first selected option, so it suits questions with one answer. It is undefined while
   * nothing is selected.
   */
  get selectedOption(): TradingClassAnswerOption | undefined {
    return this.question().answerOptions.find(({ selected }) => selected);
  }

  /**
   * Not done in the constructor, because a required model can't be read there yet.
   */
  ngOnInit(): void {
    this.validate();
  }

  onRadioChange({ id }: Pick<TradingClassAnswerOption, 'id'>): void {
    // The condition holds for the pressed option alone, so an option chosen before doesn't stay
    // selected.
    this.question.update((question) => withSelection(question, (option) => option.id === id));
  }

  setCheckboxSelected({ id }: Pick<TradingClassAnswerOption, 'id'>): void {
    // Flips the pressed option and gives the others their present state. If A and B are selected,
    // pressing B leaves A.
    this.question.update((question) =>
      withSelection(question, (option) => (option.id === id ? !option.selected : option.selected)),
    );
  }

  validate(): void {
    const isValid = isAnswered(this.question());
    // Writes only if the value changes, since each update creates a new object and makes the model
    // emit. A missing `isValid` differs from `false`, so it is replaced too.
    if (isValid !== this.question().isValid) this.question.update((question) => ({ ...question, isValid }));
  }

  /**
   * Returns a translation key. A question that is not about the class asks for one answer; one
   * about the class does so only if `numberOfCorrectAnswers` is 1, and with 2 it asks for several.
   */
  getErrorText(): string {
    const question = this.question();
    return !isAboutClass(question) || question.numberOfCorrectAnswers === 1
      ? 'trading-access.question.validation-select-one'
      : 'trading-access.question.validation-select-several';
  }

  getHelpText(): string {
    return isAboutEducation(this.question())
      ? 'trading-access.question.help-button-education'
      : 'trading-access.question.help-button-questions';
  }
}
