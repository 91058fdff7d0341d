import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  output,
} from '@angular/core';
import { ReactiveFormsModule, type UntypedFormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { QuestionBuilderComponent } from '../answers/question-builder.component';
import { type AnswerChange, type FlowPage, type NavigationTrigger, type Question, QuestionTypeEnum } from '../contract';
import { renewed } from './profiling-flow.service';

const FOCUSABLE = 'input, textarea, select, button, ion-checkbox, ion-radio, ion-range, ion-select, [tabindex="0"]';
/** The element that gets the focus inside a slider or a dropdown. */
const INNER = 'button, [tabindex="0"]';
/** The widgets of these types show their error messages themselves. */
const TELL_THEMSELVES: ReadonlySet<QuestionTypeEnum> = new Set([
  QuestionTypeEnum.SingleSelect,
  QuestionTypeEnum.SingleSelectDropdown,
  QuestionTypeEnum.Number,
  QuestionTypeEnum.Text,
  QuestionTypeEnum.DateSpecific,
  QuestionTypeEnum.MultipleSelect,
]);

/** The questions of a page, with their error messages. */
@Component({
  selector: 'tmq-oip-questions',
  imports: [QuestionBuilderComponent, ReactiveFormsModule],
  template: `
    <form class="kit-stack" novalidate [formGroup]="form()" (keydown.enter)="pressEnter($event)">
      @for (question of questions(); track question.controlName) {
        <section
          role="group"
          [attr.aria-labelledby]="question.text ? 'question-' + question.controlName : null"
          (focusout)="leave(question, $event)"
        >
          @if (question.text) {
            <h3 class="kit-bold" [id]="'question-' + question.controlName">{{ question.text }}</h3>
          }
          @if (question.description) {
            <p class="kit-text-sm kit-muted">{{ question.description }}</p>
          }
          <tmq-oip-question-builder
            [attr.data-kit-missing]="errorOf(question)"
            [question]="question"
            [activePage]="page()"
            [form]="form()"
            (formUpdate)="answered.emit($event)"
            (navigationTriggered)="triggered.emit($event)"
          />
        </section>
      }
    </form>
  `,
  styles: `
    h3,
    p {
      margin: 0 0 4px;
    }
    tmq-oip-question-builder {
      display: block;
      margin-top: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionsComponent {
  private readonly translate = inject(TranslateService);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly page = input.required<FlowPage>();
  /** The visible questions of the page. */
  readonly questions = input.required<readonly Question[]>();
  /** A new group with the same controls after each change. Otherwise the questions would not update. */
  readonly form = model.required<UntypedFormGroup>();
  readonly answered = output<AnswerChange>();
  readonly triggered = output<NavigationTrigger>();
  readonly enterPressed = output();

  /** Shows all error messages, and moves the focus to the first invalid answer. */
  showErrors(): void {
    this.form().markAllAsTouched();
    this.form.update(renewed);
    const wrong = this.questions().findIndex(({ controlName }) => this.form().controls[controlName]!.invalid);
    afterNextRender(
      () => {
        const question = this.host.querySelectorAll('section')[wrong];
        const field = question?.querySelector<HTMLElement>(FOCUSABLE);
        const inner = field?.matches('ion-range, ion-select') && field.shadowRoot?.querySelector<HTMLElement>(INNER);
        (inner || field)?.focus({ preventScroll: true });
        question?.scrollIntoView?.({ block: 'center', behavior: 'smooth' });
      },
      { injector: this.injector },
    );
  }

  /** Returns the error message of an answer, unless its widget shows it. */
  protected errorOf({ controlName, questionType }: Question): string | null {
    const control = this.form().controls[controlName];
    if (!control?.touched || !control.invalid || TELL_THEMSELVES.has(questionType)) return null;
    return (
      (control.errors?.['errorMessage'] as string | undefined) ||
      this.translate.instant('investmentProfiling.flow.answerMissing')
    );
  }

  /** Shows the error message of an invalid answer when the customer leaves the question. */
  protected leave({ controlName }: Question, { currentTarget, relatedTarget }: FocusEvent): void {
    const control = this.form().controls[controlName];
    if (!control?.dirty || control.touched || (currentTarget as Element).contains(relatedTarget as Node | null)) return;
    control.markAsTouched();
    this.form.update(renewed);
  }

  /** Enter in a text field goes to the next page. On a button it clicks that button. */
  protected pressEnter(event: Event): void {
    if (!(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    this.enterPressed.emit();
  }
}
