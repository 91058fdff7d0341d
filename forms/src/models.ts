import type { Observable } from 'rxjs';

/** A form as data: flows of pages of elements. */
export interface DynamicFormModel {
  questionnaireId: string;
  /** A stored state is resumed only when it is of the same version. */
  version: string;
  flows: readonly FormFlowModel[];
}

/** Pages in the order in which the customer meets them. */
export interface FormFlowModel {
  flowId: string;
  pages: readonly FormPageModel[];
}

export type NavigationTrigger = 'forward' | 'back';

/** What one page shows, from top to bottom. */
export interface FormPageModel {
  pageId: string;
  pageElements: readonly PageElementModel[];
  /** While the condition is false, the page is passed over. */
  condition?: string;
  /** Side effects run instead of the navigation that triggers them. */
  sideEffects?: readonly { key: string; trigger: NavigationTrigger }[];
}

/** One element of a page; each kind has further fields of its own. */
export interface PageElementModel {
  type: string;
  /** The answer's name in the form data. */
  key?: string;
  /** The element shows only while it is true. */
  condition?: string;
  validators?: readonly ValidatorModel[];
  [field: string]: unknown;
}

/** A rule for an answer, with the parameters of its type. */
export interface ValidatorModel {
  type: string;
  [parameter: string]: unknown;
}

/** A choice that an element offers: its value goes into the form data. */
export interface OptionModel {
  value: string;
  label: string;
}

export type FormValue = string | readonly string[] | Date;

/** All answers by their keys, in the order in which they were first given. */
export type DynamicFormData = Readonly<Record<string, FormValue | undefined>>;

/** Where a customer stands in a form; given back at the next creation it resumes the form. */
export interface DynamicFormState {
  formId: string;
  formVersion: string;
  customerId?: string;
  flowId: string;
  pageId: string;
  data: DynamicFormData;
}

/** What an element reports to the form. */
export type PageElementEvent =
  | { type: 'data'; data: DynamicFormData }
  | { type: 'validity'; valid: boolean }
  | { type: 'navigation'; navigation: NavigationTrigger };

/** The state of one element; it lives as long as its page, also while the element is hidden. */
export interface PageElementInstance<M extends PageElementModel = PageElementModel> {
  model: M;
  events$: Observable<PageElementEvent>;
  isValid?(): boolean;
}

/** What becomes of the form after a side effect. */
export type SideEffectResult =
  { action: 'continue' } | { action: 'finish' } | { action: 'transition'; flowId: string; pageId?: string };

/** The host's answer to a navigation, such as sending the answers. */
export type SideEffectHandler = (
  data: DynamicFormData,
  model: DynamicFormModel,
  flowId: string,
  pageId: string,
) => Promise<SideEffectResult>;
