import { inject, Injectable, NgModule } from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { DynamicFormRegistryService } from './dynamic-form-registry.service';
import { DynamicFormComponent } from './dynamic-form.component';
import { IconPageElement, pageElements } from './elements';
import { FormPageComponent } from './form-page.component';
import { PageElementContainerComponent } from './page-element-container.component';

/**
 * A root service, so that it registers the types only once. The module is created again for each component that imports
 * it, and would overwrite the types that the application has replaced.
 */
@Injectable({ providedIn: 'root' })
class EngineKinds {
  constructor() {
    const registry = inject(DynamicFormRegistryService);
    for (const element of [...pageElements, inject(IconPageElement)]) registry.registerPageElement(element);
    registry.registerGenericValidator({ type: 'required', factory: () => Validators.required });
    registry.registerGenericValidator({
      type: 'maxLength',
      factory: ({ maxLength }) => Validators.maxLength(Number(maxLength)),
    });
  }
}

/**
 * Import it in the root providers of applications that show forms. Registers the built-in element types and validators.
 */
@NgModule({
  imports: [DynamicFormComponent, FormPageComponent, PageElementContainerComponent],
  exports: [DynamicFormComponent, FormPageComponent, PageElementContainerComponent, ReactiveFormsModule],
})
export class DynamicFormModule {
  constructor() {
    inject(EngineKinds);
  }
}
