import { Injectable } from '@angular/core';
import type { GenericValidatorRegistration, PageElementRegistration } from './models';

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
