import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, reflectComponentType } from '@angular/core';
import { DynamicFormRegistryService } from './dynamic-form-registry.service';
import type { PageElementInstance } from './models';

/** Shows the component that is registered for the type of an element. */
@Component({
  selector: 'cvx-page-element-container',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="component(); inputs: inputs()" />`,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageElementContainerComponent {
  private readonly registry = inject(DynamicFormRegistryService);
  readonly instance = input.required<PageElementInstance>();

  protected readonly component = computed(() => {
    const { type } = this.instance().model;
    const registration = this.registry.pageElements.get(type);
    if (!registration) throw new Error(`No Page element of type ${type}`);
    return registration.componentClass;
  });
  protected readonly inputs = computed(() => {
    const values: Record<string, unknown> = { model: this.instance().model, instance: this.instance() };
    const declared = reflectComponentType(this.component())?.inputs ?? [];
    return Object.fromEntries(
      declared
        .filter(({ templateName }) => templateName in values)
        .map((one) => [one.templateName, values[one.templateName]]),
    );
  });
}
