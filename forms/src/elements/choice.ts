import type { PageElementContext } from '../dynamic-form-registry.service';
import type { OptionModel, PageElementModel } from '../models';
import { InputElementInstance } from './input-element-instance';

/** An element of which one option is chosen; the form data holds the option's value. */
export interface ChoiceModel extends PageElementModel {
  key: string;
  label?: string;
  options: readonly OptionModel[];
  placeholder?: string;
}

/** A stored value that is no option any more counts as no answer. */
export const choiceInstance = ({ model, data, registry }: PageElementContext<ChoiceModel>) =>
  new InputElementInstance<string>(model, data, registry, {
    importValue: (stored) => model.options.find(({ value }) => value === stored)?.value ?? '',
    exportValue: (value) => value,
  });
