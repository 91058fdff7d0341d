import type { Observable } from 'rxjs';

/** A form as data: it contains flows, which contain pages, which contain elements. */
export interface DynamicFormModel {
  questionnaireId: string;
  /** A stored state is only resumed if it has the same version. */
  version: string;
  flows: readonly FormFlowModel[];
}

/** Pages in the order in which they are shown. */
export interface FormFlowModel {
  flowId: string;
  pages: readonly FormPageModel[];
}

export type NavigationTrigger = 'forward' | 'back';

/** A page with its elements, from top to bottom. */
export interface FormPageModel {
  pageId: string;
  pageElements: readonly PageElementModel[];
  /** The page is skipped while the condition is false. */
  condition?: string;
  /** A side effect replaces the navigation that triggers it. */
  sideEffects?: readonly { key: string; trigger: NavigationTrigger }[];
}

/** An element of a page. Each type has further fields. */
export interface PageElementModel {
  type: string;
  /** The name of the answer in the form data. */
  key?: string;
  /** The element is hidden while the condition is false. */
  condition?: string;
  validators?: readonly ValidatorModel[];
  [field: string]: unknown;
}

/** A rule for the answer, with the parameters of its type. */
export interface ValidatorModel {
  type: string;
  [parameter: string]: unknown;
}

/** An option of an element. `value` is stored as the answer. */
export interface OptionModel {
  value: string;
  label: string;
}

export type FormValue = string | readonly string[] | Date;

/** All answers by key, in the order in which they were first given. */
export type DynamicFormData = Readonly<Record<string, FormValue | undefined>>;

/** The customer's position and answers in a form. Pass it to a new `DynamicFormInstance` to resume the form. */
export interface DynamicFormState {
  formId: string;
  formVersion: string;
  customerId?: string;
  flowId: string;
  pageId: string;
  data: DynamicFormData;
}

/** Events that an element sends to the form. */
export type PageElementEvent =
  | { type: 'data'; data: DynamicFormData }
  | { type: 'validity'; valid: boolean }
  | { type: 'navigation'; navigation: NavigationTrigger };

/** The state of an element. It lives as long as its page, even while the element is hidden. */
export interface PageElementInstance<M extends PageElementModel = PageElementModel> {
  model: M;
  events$: Observable<PageElementEvent>;
  isValid?(): boolean;
}

/** What the form does after a side effect. */
export type SideEffectResult =
  { action: 'continue' } | { action: 'finish' } | { action: 'transition'; flowId: string; pageId?: string };

/** Code of the application that runs when the customer navigates, for example to send the answers. */
export type SideEffectHandler = (
  data: DynamicFormData,
  model: DynamicFormModel,
  flowId: string,
  pageId: string,
) => Promise<SideEffectResult>;
