/*
 * Prepares one question for the component that displays it, and passes that component's answers on
 * to the page. The question, the active page and the form group come in as inputs; computed
 * signals derive from them the completed texts, the current value, the error message and the
 * slider position. Answers leave through `formUpdate`. The page then has to pass in a new form
 * group, because the signals here don't notice changes inside the old one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import type { UntypedFormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { KitCard, type ThemeColor } from '@tx-q7700/kit';
import { type AnswerChange, type FlowPage, type NavigationTrigger, type Question, QuestionTypeEnum } from '../contract';
import { InfoStateComponent } from '../display/info-state.component';
import { NextPageButtonComponent } from '../display/next-page-button.component';
import { NoticeComponent } from '../display/notice.component';
import { ParagraphComponent } from '../display/paragraph.component';
import { RiskProfileComponent } from '../display/risk-profile.component';
import { SummaryComponent } from '../display/summary.component';
import { TaxonomyChartFormComponent } from '../display/taxonomy-chart-form.component';
import { TextDrawerComponent } from '../display/text-drawer.component';
import { TextSectionsComponent } from '../display/text-sections.component';
import { ButtonListComponent } from './button-list.component';
import { CalendarComponent } from './calendar.component';
import { CheckboxComponent } from './checkbox.component';
import { ChoicesComponent } from './choices.component';
import { DatePickerComponent } from './date-picker.component';
import { DropdownComponent } from './dropdown.component';
import { InputFieldComponent } from './input-field.component';
import { RangeComponent } from './range.component';
import { RiskLevelComponent } from './risk-level.component';
import { WealthListComponent } from './wealth-list.component';
import { wellFormed } from './well-formed';

/** One question of a page, without its heading. Shows nothing if this version of the app doesn't know the type. */
@Component({
  selector: 'tmq-oip-question-builder',
  imports: [
    ButtonListComponent,
    CalendarComponent,
    CheckboxComponent,
    ChoicesComponent,
    DatePickerComponent,
    DropdownComponent,
    InfoStateComponent,
    InputFieldComponent,
    KitCard,
    NextPageButtonComponent,
    NoticeComponent,
    ParagraphComponent,
    RangeComponent,
    RiskLevelComponent,
    RiskProfileComponent,
    SummaryComponent,
    TaxonomyChartFormComponent,
    TextDrawerComponent,
    TextSectionsComponent,
    WealthListComponent,
  ],
  templateUrl: './question-builder.component.html',
  styles: `
    :host {
      display: block;
    }
    .choice {
      min-height: 1lh;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionBuilderComponent {
  private readonly translate = inject(TranslateService);

  readonly question = input.required<Question>();
  /**
   * Used for its title, which stands in for a missing question text.
   */
  readonly activePage = input<FlowPage>();
  /** The page passes in a new group after each change, so that the question updates. */
  readonly form = input.required<UntypedFormGroup>();
  readonly formUpdate = output<AnswerChange>();
  readonly navigationTriggered = output<NavigationTrigger>();

  /**
   * Makes the question types available to the template.
   */
  protected readonly Type = QuestionTypeEnum;
  /**
   * Translated once on creation, so it keeps that language. It needs `translate`, which must
   * therefore be declared above it.
   */
  private readonly answerMissing = this.translate.instant('investmentProfiling.flow.answerMissing') as string;

  /** Adds missing texts: the page's title if the question has no text, and a default error message. */
  protected readonly named = computed((): Question => {
    // Works on copies, as the question belongs to the page. A `required` rule is completed but not
    // added: a question without one stays without one.
    const { text, validation, ...question } = this.question();
    const required = validation?.required && {
      ...validation.required,
      errorMessage: validation.required.errorMessage || this.answerMissing,
    };
    // An empty text is replaced like a missing one. If there is no page title either, the text
    // stays undefined.
    return {
      ...question,
      text: text || this.activePage()?.questionPage?.pageTitle,
      validation: required ? { ...validation, required } : validation,
    };
  });
  /**
   * Takes a snapshot of the question's control. `invalid`, `touched` and `value` aren't signals,
   * so only a new form group or question refreshes it. An invalid control counts as wrong once it
   * has been touched, so a fresh question shows no error. If the group has no such control, the
   * value is undefined and nothing is wrong.
   */
  protected readonly control = computed(() => {
    const control = this.form().controls[this.question().controlName];
    const isWrong = !!control?.invalid && control.touched;
    const message = control?.errors?.['errorMessage'] as string | null | undefined;
    return {
      // eslint-disable-next-line @typescript-eslint/no-explicit-any
      value: control?.value as any,
      isWrong,
      error: isWrong ? message || this.answerMissing : '',
    };
  });

  /**
   * Other question types return undefined before the check, so missing choices are an error only
   * for the range slider.
   */
  protected readonly choices = wellFormed(() => {
    const { questionType, singleSelectRangeForm } = this.question();
    if (questionType !== QuestionTypeEnum.SingleSelectRange) return undefined;
    if (!singleSelectRangeForm?.choices) throw new Error('No choices returned for range slider');
    return singleSelectRangeForm.choices;
  });
  /**
   * The slider works with positions, not with values. For choices with the values 'a', 'b' and
   * 'c', the answer 'b' gives 1. An answer that isn't among them gives -1, which lies below a
   * slider minimum of 0 and so stands for "no answer yet".
   */
  protected readonly position = computed(
    () => this.choices()?.findIndex(({ value }) => value === this.control().value) ?? -1,
  );

  /**
   * Both limits are required for MULTIPLE_SELECT, because `listError` takes its messages from
   * them.
   */
  private readonly bounds = wellFormed(() => {
    const { questionType, validation } = this.question();
    if (questionType !== QuestionTypeEnum.MultipleSelect) return undefined;
    if (!validation?.minValue || !validation.maxValue)
      throw new Error('Cannot get error message for array. Missing validation object');
    return { min: validation.minValue, max: validation.maxValue };
  });
  /** The error message for too few or too many choices of MULTIPLE_SELECT; null if there is no error. */
  protected readonly listError = computed(() => {
    // Returns null and not '' if nothing is wrong, since CheckboxComponent treats any string as an
    // error.
    const { value, isWrong, error } = this.control();
    if (!isWrong) return null;
    const { min, max } = this.bounds() ?? {};
    // With a minimum of 2, one selected choice gives the message of the minimum. Otherwise the
    // list is taken to be too long, and the message of the maximum is used. If the limit has no
    // message, the control's own error takes its place.
    return ((value as unknown[]).length < Number(min?.value) ? min : max)?.errorMessage ?? error;
  });
  /**
   * An empty color falls back to white, too.
   */
  protected readonly themeColor = computed(
    () => (this.question().cardWithTextForm?.themeColor || 'white') as ThemeColor,
  );

  /** The slider emits a position. Passes on the choice at that position. */
  protected choose(change: AnswerChange | number): void {
    // RangeComponent emits a bare number only if it has no `controlName`. Such a change can't be
    // assigned to a question.
    if (typeof change === 'number') return;
    // Reverses `position`: 2 becomes the value of the third choice. The `controlName` is kept.
    this.formUpdate.emit({ ...change, value: this.choices()?.[change.value as number]?.value });
  }
}
