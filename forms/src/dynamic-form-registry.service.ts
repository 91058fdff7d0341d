import { Injectable, type Type } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';
import type { Observable } from 'rxjs';
import type { DynamicFormData, PageElementInstance, PageElementModel, ValidatorModel } from './models';

/** The parameters for the factory of an element. */
export interface PageElementContext<M extends PageElementModel = PageElementModel> {
  model: M;
  /** Whether all visible elements on the page are valid. */
  pageValidity$: Observable<boolean>;
  registry: DynamicFormRegistryService;
  /** The answers at the time when the page is created. */
  data: DynamicFormData;
}

/** Registers an element type. Its component gets the inputs `model` and `instance` if it has them. */
export interface PageElementRegistration {
  type: string;
  componentClass: Type<unknown>;
  factory?(context: PageElementContext): PageElementInstance;
}

/** Registers a validator type. `factory` creates the Angular validator from an entry in the model. */
interface GenericValidatorRegistration {
  type: string;
  factory(entry: ValidatorModel): ValidatorFn;
}

/** The element types and validators that forms can use. If a type is registered twice, the last one is used. */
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
