import { inject, Injectable, NgModule } from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { DynamicFormRegistryService } from './dynamic-form-registry.service';
import { DynamicFormComponent } from './dynamic-form.component';
import { IconPageElement, pageElements } from './elements';
import { FormPageComponent } from './form-page.component';
import { PageElementContainerComponent } from './page-element-container.component';

/** Registers once: each component that imports the module makes it anew, and must not undo what the application replaced. */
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

/** Belongs to the root providers of an application that shows forms: brings the element kinds and validators of the engine. */
@NgModule({
  imports: [DynamicFormComponent, FormPageComponent, PageElementContainerComponent],
  exports: [DynamicFormComponent, FormPageComponent, PageElementContainerComponent, ReactiveFormsModule],
})
export class DynamicFormModule {
  constructor() {
    inject(EngineKinds);
  }
}
