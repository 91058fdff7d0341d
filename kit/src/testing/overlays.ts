import { DOCUMENT, ENVIRONMENT_INITIALIZER, inject, Injectable, NgZone, type Provider } from '@angular/core';
import { DestroyRef } from '@angular/core';
import { Platform } from '@ionic/angular';
import {
  type ActionSheetConfig,
  type ActionSheetItem,
  type AlertConfig,
  type DismissAnswer,
  type ModalConfig,
  ModalRef,
  Overlays,
  type ToastConfig,
} from '../overlays';

/** Replaces `ModalRef` in tests of a modal's content. `isClosed` and `result` show what the content has done. */
export class FakeModalRef<R = unknown> extends ModalRef<R> {
  readonly presented = Promise.resolve();
  readonly closed: Promise<R | undefined>;
  readonly willClose: Promise<R | undefined>;
  result?: R;
  isClosed = false;
  private settle!: (result?: R) => void;

  constructor(readonly componentProps: unknown = undefined) {
    super();
    this.closed = this.willClose = new Promise((resolve) => (this.settle = resolve));
  }

  async close(result?: R): Promise<void> {
    if (this.isClosed) return;
    this.isClosed = true;
    this.result = result;
    this.settle(result);
  }

  /**
   * Acts as if the customer tried to close the modal. Returns the answer of `canDismiss`; only true closes the modal.
   */
  async dismiss(): Promise<DismissAnswer> {
    const answer = (await this.canDismiss?.()) ?? true;
    if (answer === true) await this.close();
    return answer;
  }
}

/** Shows nothing, but records all calls in the order in which they were made. */
@Injectable()
export class FakeOverlays extends Overlays {
  readonly modals: { config: ModalConfig; ref: FakeModalRef }[] = [];
  readonly alerts: { config: AlertConfig; answer(ok: boolean): void }[] = [];
  readonly actionSheets: { config: ActionSheetConfig; choose(id?: string): void }[] = [];
  readonly toasts: ToastConfig[] = [];
  readonly modalRoutes: string[] = [];
  loading = false;

  showModal<R = unknown>(config: ModalConfig): ModalRef<R> {
    const ref = new FakeModalRef<R>(config.componentProps);
    this.modals.push({ config, ref: ref as FakeModalRef });
    return ref;
  }

  async closeTopmost(result?: unknown): Promise<void> {
    await this.modals.findLast(({ ref }) => !ref.isClosed)?.ref.close(result);
  }

  async closeAll(): Promise<void> {
    this.alerts.forEach((alert) => alert.answer(false));
    this.actionSheets.forEach((sheet) => sheet.choose());
    await Promise.all(this.modals.map(({ ref }) => ref.close()));
  }

  async navigateToModal(path: string): Promise<boolean> {
    this.modalRoutes.push(path);
    return true;
  }

  showAlert(config: AlertConfig): Promise<boolean> {
    return new Promise((answer) => this.alerts.push({ config, answer }));
  }

  showActionSheet<T extends ActionSheetItem>(config: ActionSheetConfig<T>): Promise<T | undefined> {
    return new Promise((resolve) =>
      this.actionSheets.push({ config, choose: (id) => resolve(config.items.find((item) => item.id === id)) }),
    );
  }

  showToast(config: ToastConfig): void {
    this.toasts.push(config);
  }

  async showLoadingOverlay(): Promise<void> {
    this.loading = true;
  }

  async hideLoadingOverlay(): Promise<void> {
    this.loading = false;
  }
}

/** Provides `FakeOverlays` for `Overlays`, a platform from `platforms`, a window width in px, and reduced motion. */
export function provideKitTesting({
  platforms = ['desktop'],
  width = 1024,
}: { platforms?: string[]; width?: number } = {}): Provider[] {
  return [
    // A factory, because a class would inherit the factory of `Overlays`.
    { provide: FakeOverlays, useFactory: () => new FakeOverlays() },
    { provide: Overlays, useExisting: FakeOverlays },
    {
      provide: Platform,
      useFactory: () =>
        Object.assign(new Platform(inject(DOCUMENT), inject(NgZone)), {
          is: (name: string) => platforms.includes(name),
          platforms: () => platforms,
          width: () => width,
        }),
    },
    { provide: ENVIRONMENT_INITIALIZER, multi: true, useValue: () => setWindowWidth(width) },
  ];
}

/** Provides a `FakeModalRef` as `ModalRef`, as if the component under test were in a modal. */
export function provideModal(componentProps?: unknown): Provider[] {
  return [{ provide: ModalRef, useFactory: () => new FakeModalRef(componentProps) }];
}

/** Media queries use this width until the test ends. */
function setWindowWidth(width: number): void {
  const window = inject(DOCUMENT).defaultView as Window;
  const original = window.matchMedia;
  window.matchMedia = (media) =>
    Object.assign(new EventTarget(), { media, matches: matches(media, width), onchange: null }) as MediaQueryList;
  inject(DestroyRef).onDestroy(() => (window.matchMedia = original));
}

function matches(media: string, width: number): boolean {
  return media.split(',').some((part) => {
    const bounds = [...part.matchAll(/\((min|max)-width:\s*([\d.]+)px\)/gi)];
    if (bounds.length === 0) return part.includes('prefers-reduced-motion: reduce');
    return bounds.every(([, bound, pixels]) =>
      bound!.toLowerCase() === 'min' ? width >= Number(pixels) : width <= Number(pixels),
    );
  });
}
