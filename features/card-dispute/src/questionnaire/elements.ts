import { Validators } from '@angular/forms';
import { type DynamicFormRegistryService, NavigationElementInstance, type PageElementContext } from '@tx-q7700/forms';
import { CalendarFieldInstance, CustomCalendarComponent } from './calendar-field';
import {
  EmptyStateElementComponent,
  HeadingWithSubheadingComponent,
  SmallTextComponent,
  TransactionElementComponent,
} from './display-elements';
import { TextFieldInstance } from './text-field-instance';
import { CustomInputFieldComponent, CustomTextareaFieldComponent } from './text-fields';

const text = ({ model, data, registry }: PageElementContext) => new TextFieldInstance(model, data, registry);

const elements = [
  {
    type: 'card-dispute-custom-calendar',
    componentClass: CustomCalendarComponent,
    factory: ({ model, data }: PageElementContext) => new CalendarFieldInstance(model, data),
  },
  { type: 'card-dispute-custom-input-field', componentClass: CustomInputFieldComponent, factory: text },
  { type: 'card-dispute-custom-textarea-field', componentClass: CustomTextareaFieldComponent, factory: text },
  {
    type: 'card-dispute-empty-state',
    componentClass: EmptyStateElementComponent,
    factory: (context: PageElementContext) => new NavigationElementInstance(context),
  },
  { type: 'card-dispute-heading-with-subheading', componentClass: HeadingWithSubheadingComponent },
  { type: 'card-dispute-small-text', componentClass: SmallTextComponent },
  { type: 'card-dispute-transaction', componentClass: TransactionElementComponent },
];

/** Adds the form elements and validators that only dispute questionnaires use. */
export function registerDisputeElements(registry: DynamicFormRegistryService): void {
  for (const element of elements) registry.registerPageElement(element);
  registry.registerGenericValidator({
    type: 'pattern',
    factory: ({ regExp }) => Validators.pattern(String(regExp ?? '')),
  });
}
