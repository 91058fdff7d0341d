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
import { addSpareEntry } from './browser-back';
import { addLayer, type Layer, removeLayer } from './stack';

/** Renders the overlays of one application above the page. */
@Injectable({ providedIn: 'root' })
export class OverlayApplication {
  readonly document = inject(DOCUMENT);
  readonly injector = inject(EnvironmentInjector);
  private readonly application = inject(ApplicationRef);
  private readonly router = inject(Router, { optional: true });
  private readonly zone = inject(NgZone);

  /**
   * Runs the work in the application's zone, because another application or a listener outside the zone may have
   * called.
   */
  run<T>(work: () => T): T {
    return this.zone.run(() => untracked(work));
  }

  /** Shows the component above the page. Throws if it can't be created. */
  show<C>(component: Type<C>, inputs: Record<string, unknown>, layer: Layer): ComponentRef<C> {
    const shown = createComponent(component, { environmentInjector: this.injector });
    const element: HTMLElement = shown.location.nativeElement;
    for (const [name, value] of Object.entries(inputs)) shown.setInput(name, value);
    addLayer(element, layer);
    // This overlay asks whether to leave the page. The browser already shows the next address and may have to go back,
    // so don't add a history entry now.
    const isLeaving = !!this.router?.currentNavigation();
    if (!layer.closesByAddress && !isLeaving) addSpareEntry(this.document);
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

  /**
   * Resolves after the next rendering, or after one second. Without this limit a page whose rendering keeps failing
   * would block other work, such as a log-out.
   */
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
