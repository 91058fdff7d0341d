import type { PageElementContext } from '../dynamic-form-registry.service';
import type { OptionModel, PageElementModel } from '../models';
import { InputElementInstance } from './input-element-instance';

/** An element with one selected option. Its answer is the option's `value`. */
export interface ChoiceModel extends PageElementModel {
  key: string;
  label?: string;
  options: readonly OptionModel[];
  placeholder?: string;
}

/** If a stored value is no longer among the options, the question counts as unanswered. */
export const choiceInstance = ({ model, data, registry }: PageElementContext<ChoiceModel>) =>
  new InputElementInstance<string>(model, data, registry, {
    importValue: (stored) => model.options.find(({ value }) => value === stored)?.value ?? '',
    exportValue: (value) => value,
  });
