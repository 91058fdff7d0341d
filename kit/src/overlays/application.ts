import {
  afterNextRender,
  ApplicationRef,
  type ComponentRef,
  createComponent,
  DOCUMENT,
  EnvironmentInjector,
  inject,
  Injectable,
  NgZone,
  type Type,
  untracked,
} from '@angular/core';
import { Router } from '@angular/router';
import { keepPlace } from './browser-back';
import { addLayer, type Layer, removeLayer } from './stack';

/** Renders above the page what one application opens there. */
@Injectable({ providedIn: 'root' })
export class OverlayApplication {
  readonly document = inject(DOCUMENT);
  readonly injector = inject(EnvironmentInjector);
  private readonly application = inject(ApplicationRef);
  private readonly router = inject(Router, { optional: true });
  private readonly zone = inject(NgZone);

  /** Calls may come from another application or from a listener without a zone. */
  run<T>(work: () => T): T {
    return this.zone.run(() => untracked(work));
  }

  /** Shows the component above the page; throws when it cannot be made. */
  show<C>(component: Type<C>, inputs: Record<string, unknown>, layer: Layer): ComponentRef<C> {
    const shown = createComponent(component, { environmentInjector: this.injector });
    const element: HTMLElement = shown.location.nativeElement;
    for (const [name, value] of Object.entries(inputs)) shown.setInput(name, value);
    addLayer(element, layer);
    // A question that decides whether a page is left: the browser is already at the next one, and may have to return.
    const isLeaving = !!this.router?.currentNavigation();
    if (!layer.goesWithAddress && !isLeaving) keepPlace(this.document);
    try {
      shown.changeDetectorRef.detectChanges();
      this.application.attachView(shown.hostView);
    } catch (error) {
      element.remove();
      void removeLayer(element);
      shown.destroy();
      throw error;
    }
    return shown;
  }

  async hide(shown: ComponentRef<unknown>): Promise<void> {
    await removeLayer(shown.location.nativeElement);
    shown.destroy();
  }

  /** A page whose rendering fails again and again must not keep what waits for it, such as a logout. */
  rendered(): Promise<void> {
    return new Promise((resolve) => {
      const patience = setTimeout(resolve, 1000);
      const done = () => {
        clearTimeout(patience);
        resolve();
      };
      afterNextRender({ read: done }, { injector: this.injector });
    });
  }
}
