/*
 * Picks a component at run time for one form element and renders it through the outlet. The
 * instance's model type is the key into the registry; the found class then decides which inputs it
 * gets, so both follow when the instance changes.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ErrorHandler,
  inject,
  input,
  reflectComponentType,
} from '@angular/core';
import { DynamicFormRegistryService } from './dynamic-form-registry.service';
import type { PageElementInstance } from './models';

/** Shows the component that is registered for an element's type. Shows nothing for an unknown type. */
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

  /**
   * Null makes the outlet render nothing, and the effect below tests for it.
   */
  protected readonly component = computed(
    () => this.registry.pageElements.get(this.instance().model.type)?.componentClass ?? null,
  );
  protected readonly inputs = computed(() => {
    const values: Record<string, unknown> = { model: this.instance().model, instance: this.instance() };
    const component = this.component();
    // Setting an input that a component doesn't declare is an error in Angular, so a component
    // that declares only `model` gets just that. Without a component the list is empty.
    const declared = (component && reflectComponentType(component)?.inputs) ?? [];
    return Object.fromEntries(
      declared
        .filter(({ templateName }) => templateName in values)
        .map((one) => [one.templateName, values[one.templateName]]),
    );
  });

  constructor() {
    const errors = inject(ErrorHandler);
    // Runs again when the type changes, so each new unknown type is reported while the page keeps
    // working.
    effect(() => {
      if (!this.component()) errors.handleError(new Error(`No Page element of type ${this.instance().model.type}`));
    });
  }
}
