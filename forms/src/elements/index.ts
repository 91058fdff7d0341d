/*
 * Collects the built-in page elements in one table that pairs a type name with the component that
 * draws it and, where the element has state or events, a factory for its instance. A factory takes
 * the element's context and returns the object that the component receives as its `instance`
 * input. Entries without a factory are for display only: their components declare just a `model`
 * input. Several types share a factory, because they differ in their template and not in their
 * behaviour. The file also re-exports the instance classes and helpers for use outside this
 * folder.
 */
import type { PageElementContext, PageElementRegistration } from '../dynamic-form-registry.service';
import { CheckboxGroupComponent } from './checkbox-group.component';
import { CheckboxGroupInstance, type CheckboxGroupModel } from './checkbox-group-instance';
import { choiceInstance } from './choice';
import { DropdownFieldComponent } from './dropdown-field.component';
import { ForwardButtonComponent } from './forward-button.component';
import { ForwardButtonFooterComponent } from './forward-button-footer.component';
import { HeadingComponent } from './heading.component';
import { HelpTextComponent } from './help-text.component';
import { InputElementInstance } from './input-element-instance';
import { MessagingStateComponent } from './messaging-state.component';
import { ModalHeadingComponent } from './modal-heading.component';
import { NavigationElementInstance } from './navigation-element-instance';
import { PageHeadingComponent } from './page-heading.component';
import { ParagraphComponent } from './paragraph.component';
import { RadioGroupComponent } from './radio-group.component';
import { StepProgressComponent } from './step-progress.component';
import { TextFieldComponent } from './text-field.component';
import { TextareaFieldComponent } from './textarea-field.component';
import { WizardFooterComponent } from './wizard-footer.component';

export { CheckboxGroupInstance, type CheckboxGroupModel } from './checkbox-group-instance';
export { groupName } from './group-name';
export { IconPageElement } from './icon.component';
export { InputElementInstance, type ValueConverter } from './input-element-instance';
export { NavigationElementInstance } from './navigation-element-instance';

/**
 * The arrow functions here adapt a class to the factory signature: a class cannot be called
 * without `new`, and this constructor takes separate arguments instead of the context.
 */
const checkboxes = ({ model, data }: PageElementContext<CheckboxGroupModel>) => new CheckboxGroupInstance(model, data);
/**
 * Passes no converter, so the instance uses its default one for strings. The registry goes along
 * because the constructor looks up the model's validators in it.
 */
const input = ({ model, data, registry }: PageElementContext) => new InputElementInstance(model, data, registry);
/**
 * Hands over the whole context, from which the constructor picks the model and the page validity.
 * Each call creates an instance with its own event stream.
 */
const navigation = (context: PageElementContext) => new NavigationElementInstance(context);

/** The built-in element types. The icon is missing here, because it is a service. */
export const pageElements: readonly PageElementRegistration[] = [
  { type: 'checkbox-group', componentClass: CheckboxGroupComponent, factory: checkboxes },
  { type: 'dropdown-field', componentClass: DropdownFieldComponent, factory: choiceInstance },
  { type: 'forward-button', componentClass: ForwardButtonComponent, factory: navigation },
  { type: 'forward-button-footer', componentClass: ForwardButtonFooterComponent, factory: navigation },
  { type: 'heading', componentClass: HeadingComponent },
  { type: 'help-text', componentClass: HelpTextComponent },
  { type: 'messaging-state', componentClass: MessagingStateComponent, factory: navigation },
  { type: 'modal-heading', componentClass: ModalHeadingComponent },
  { type: 'page-heading', componentClass: PageHeadingComponent },
  { type: 'paragraph', componentClass: ParagraphComponent },
  { type: 'radio-group', componentClass: RadioGroupComponent, factory: choiceInstance },
  { type: 'step-progress', componentClass: StepProgressComponent },
  { type: 'text-field', componentClass: TextFieldComponent, factory: input },
  { type: 'textarea-field', componentClass: TextareaFieldComponent, factory: input },
  { type: 'wizard-footer', componentClass: WizardFooterComponent, factory: navigation },
];
