/*
 * Loads a portal's module through `PortalService`, creates the module's root component and keeps
 * its data up to date. `show` runs once from `ngOnInit` and sets the signal `root`. The effect in
 * the constructor waits for that signal, and then calls `passData` whenever `root` or `data`
 * changes.
 */
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  type ComponentRef,
  DestroyRef,
  effect,
  EnvironmentInjector,
  ErrorHandler,
  inject,
  input,
  type OnChanges,
  type OnInit,
  reflectComponentType,
  signal,
  SimpleChange,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { PORTAL_ROOT_COMPONENT } from './contract';
import { portalInputOf } from './portal-input';
import { PortalService } from './portal.service';

/** Shows the root component of a portal and passes `data` to it. Stays empty if the portal doesn't exist. */
@Component({
  selector: 'tmq-portal',
  template: '<ng-container #place />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PortalComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly portals = inject(PortalService);
  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly root = signal<ComponentRef<object> | undefined>(undefined);

  readonly name = input.required<string>();
  readonly data = input<unknown>();

  constructor() {
    // Undefined until data was passed once, so the first value comes without a `SimpleChange`. If
    // 'two' follows 'one', the change goes from 'one' to 'two'.
    let passed: { readonly data: unknown } | undefined;
    effect(() => {
      const [root, data] = [this.root(), this.data()];
      if (!root) return;
      const change = passed && new SimpleChange(passed.data, data, false);
      passed = { data };
      // Without `untracked`, signals that the root component reads while it takes the data would
      // also trigger this effect.
      untracked(() => passData(root, data, change));
    });
  }

  ngOnInit(): void {
    this.show(this.name()).catch((error: unknown) => this.errorHandler.handleError(error));
  }

  private async show(name: string): Promise<void> {
    await this.portals.loadModule(name);
    const module = this.portals.loadedModules.get(name);
    const component = module?.get(PORTAL_ROOT_COMPONENT, null);
    // This component may have been destroyed during the load, and then nothing may be created in
    // its place.
    if (!module || !component || this.destroyRef.destroyed) return;
    const environmentInjector = module.get(EnvironmentInjector);
    this.root.set(this.place().createComponent(component, { environmentInjector }) as ComponentRef<object>);
  }
}

function passData(root: ComponentRef<object>, data: unknown, change?: SimpleChange): void {
  const property = portalInputOf(root.instance);
  if (!property) return;
  const declared = reflectComponentType(root.componentType)?.inputs.find(({ propName }) => propName === property);
  // `setInput` expects the template name, which differs from the property if the input has an
  // alias. It also takes care of `ngOnChanges` and change detection, which the lines below do by
  // hand for a plain property.
  if (declared) return root.setInput(declared.templateName, data);
  const component = root.instance as Record<string, unknown> & Partial<OnChanges>;
  component[property] = data;
  if (change) component.ngOnChanges?.({ [property]: change });
  root.injector.get(ChangeDetectorRef).markForCheck();
}
