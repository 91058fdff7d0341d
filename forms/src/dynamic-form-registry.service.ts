import { Injectable, type Type } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';
import type { Observable } from 'rxjs';
import type { DynamicFormData, PageElementInstance, PageElementModel, ValidatorModel } from './models';

/** What an element instance can be made of. */
export interface PageElementContext<M extends PageElementModel = PageElementModel> {
  model: M;
  /** Whether all elements shown on the page are valid. */
  pageValidity$: Observable<boolean>;
  registry: DynamicFormRegistryService;
  /** The answers at the time when the page is built. */
  data: DynamicFormData;
}

/** An element kind: the component gets `model` and `instance`, as far as it has such inputs. */
export interface PageElementRegistration {
  type: string;
  componentClass: Type<unknown>;
  factory?(context: PageElementContext): PageElementInstance;
}

/** Makes the rule of an input control from a validator entry of its model. */
interface GenericValidatorRegistration {
  type: string;
  factory(entry: ValidatorModel): ValidatorFn;
}

/** The element kinds and validators that the forms of an application may name; a later one of the same type replaces the earlier. */
@Injectable({ providedIn: 'root' })
export class DynamicFormRegistryService {
  readonly pageElements = new Map<string, PageElementRegistration>();
  readonly genericValidators = new Map<string, GenericValidatorRegistration>();

  registerPageElement(registration: PageElementRegistration): void {
    this.pageElements.set(registration.type, registration);
  }

  registerGenericValidator(registration: GenericValidatorRegistration): void {
    this.genericValidators.set(registration.type, registration);
  }
}
