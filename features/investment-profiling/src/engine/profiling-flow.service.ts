import { inject, Injectable } from '@angular/core';
import { UntypedFormArray, UntypedFormBuilder, UntypedFormControl, UntypedFormGroup } from '@angular/forms';
import { Store } from '@ngrx/store';
import {
  type AnswerChange,
  type AnswersMap,
  type EndReason,
  FlowActions,
  type FlowCloseMessage,
  type FlowNavigation,
  type Question,
  QuestionTypeEnum,
} from '../contract';
import { toLocalDate } from './answer-dates';
import { ProfilingValidatorService } from './profiling-validator.service';

/**
 * The types that the customer can answer. All others get no validators: they only show texts, or this version of the
 * app doesn't know them.
 */
const answerable: ReadonlySet<QuestionTypeEnum> = new Set([
  QuestionTypeEnum.SingleSelect,
  QuestionTypeEnum.SingleSelectDropdown,
  QuestionTypeEnum.Number,
  QuestionTypeEnum.Date,
  QuestionTypeEnum.SingleSelectRange,
  QuestionTypeEnum.Chart,
  QuestionTypeEnum.TaxonomyChart,
  QuestionTypeEnum.MultipleSelect,
  QuestionTypeEnum.ListValues,
  QuestionTypeEnum.Text,
  QuestionTypeEnum.SingleSelectButton,
  QuestionTypeEnum.DateSpecific,
]);

@Injectable({ providedIn: 'root' })
export class ProfilingFlowService {
  private readonly builder = inject(UntypedFormBuilder);
  private readonly validator = inject(ProfilingValidatorService);
  private readonly store = inject(Store);

  /**
   * Creates a form with a control for each question. The control of MULTIPLE_SELECT is an array of the chosen values.
   */
  formBuilder(questions: readonly Question[], answers?: AnswersMap | null): UntypedFormGroup {
    const form = this.builder.group({});
    for (const question of questions) {
      const { controlName, questionType, validation } = question;
      const value = answers && Object.hasOwn(answers, controlName) ? answers[controlName]!.value : defaultOf(question);
      const validators = answerable.has(questionType) ? this.validator.validators(validation, questionType) : [];
      form.addControl(
        controlName,
        questionType === QuestionTypeEnum.MultipleSelect
          ? this.builder.array(toList(value), validators)
          : this.builder.control(value, validators),
      );
    }
    return form;
  }

  flowModuleEndBuilder(reason: EndReason, flowId: string | null, flowModuleId?: string): FlowCloseMessage {
    return { reason, flowId, flowModuleId };
  }

  /** Opens the module that the gateway has sent or named. */
  handleFlowNavigation({ flowModule, flowModuleId }: FlowNavigation): void {
    if (flowModule) this.store.dispatch(FlowActions.setFlowModule({ flowModule }));
    else if (flowModuleId) this.store.dispatch(FlowActions.loadFlowModule({ flowModuleId }));
    else throw new Error('The flow has neither a module nor an end');
  }
}

/** Returns the value that a question has before the customer answers it. */
export function defaultOf(question: Question): unknown {
  const { questionType, defaultValue, specificDateForm, singleSelectButtonForm } = question;
  return questionType === QuestionTypeEnum.DateSpecific
    ? toLocalDate(defaultValue ?? specificDateForm?.defaultDate)
    : (defaultValue ?? singleSelectButtonForm?.buttonConfig.selected?.id ?? null);
}

const toList = (value: unknown): unknown[] =>
  value === null || value === undefined ? [] : Array.isArray(value) ? [...(value as unknown[])] : [value];

/** Sets the value of a question's control. */
export function setAnswer(form: UntypedFormGroup, controlName: string, value: unknown): void {
  const control = form.controls[controlName];
  if (!(control instanceof UntypedFormArray)) {
    if (control && control.value !== value) control.setValue(value);
    return;
  }
  const values = toList(value);
  if (values.length === control.length && values.every((one, index) => one === control.at(index).value)) return;
  control.clear();
  for (const one of values) control.push(new UntypedFormControl(one));
}

/** Applies a change from a widget. For MULTIPLE_SELECT, adds the choice, or removes it if it was chosen. */
export function pushOrRemoveFormArrayControl(form: UntypedFormGroup, change: AnswerChange): void {
  const { controlName, value, questionType } = change;
  if (questionType !== 'MULTIPLE_SELECT') return setAnswer(form, controlName, value);
  const chosen = form.controls[controlName]?.value as unknown[];
  setAnswer(
    form,
    controlName,
    chosen.includes(value) ? chosen.toSpliced(chosen.indexOf(value), 1) : [...chosen, value],
  );
}

/** Returns a new group with the same controls. The questions only update if they get a new object. */
export const renewed = ({ controls }: UntypedFormGroup) => new UntypedFormGroup({ ...controls });
