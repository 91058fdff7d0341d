import { type DynamicFormRegistryService, InputElementInstance, type PageElementContext } from '@tx-q7700/forms';
import { CardRadioGroupComponent, cardRadioGroupInstance } from './card-radio-group.component';
import { CustomCalendarComponent, CustomCalendarInstance, type CustomCalendarModel } from './custom-calendar.component';
import { InputFieldComponent } from './input-field.component';

const elements = [
  { type: 'cx2-card-radio-group', componentClass: CardRadioGroupComponent, factory: cardRadioGroupInstance },
  {
    type: 'cx2-custom-calendar',
    componentClass: CustomCalendarComponent,
    factory: ({ model, data }: PageElementContext) => new CustomCalendarInstance(model as CustomCalendarModel, data),
  },
  {
    type: 'phone-field',
    componentClass: InputFieldComponent,
    factory: ({ model, data, registry }: PageElementContext) => new InputElementInstance(model, data, registry),
  },
];

/** Registers the form elements that only this wizard uses. */
export function registerMeetingElements(registry: DynamicFormRegistryService): void {
  for (const element of elements) registry.registerPageElement(element);
}
