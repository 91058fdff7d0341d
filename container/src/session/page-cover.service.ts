import {
  ApplicationRef,
  type ComponentRef,
  createComponent,
  DOCUMENT,
  EnvironmentInjector,
  inject,
  Injectable,
} from '@angular/core';

const STYLE =
  'position: fixed; inset: 0; z-index: 100000; visibility: visible; background: var(--kit-background-color)';

/** Hides the page and all that lies above it, while both stay as they are: its customer goes on where he was. */
@Injectable({ providedIn: 'root' })
export class PageCover {
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(EnvironmentInjector);
  private element?: HTMLElement;
  private content?: ComponentRef<unknown>;
  private focused: Element | null = null;

  constructor() {
    // Escape would close what lies below, wherever the focus is by then.
    const keep = (event: Event) => this.element?.isConnected && event.stopPropagation();
    this.document.addEventListener('keydown', keep, { capture: true });
  }

  /** Loads what the cover says while there is a connection; without that it is empty. */
  readonly load = () => import('./page-cover.component').then((m) => m.PageCoverComponent);

  show(): void {
    if (this.element) return;
    const { activeElement, body } = this.document;
    const element = this.document.createElement('div');
    element.style.cssText = STYLE;
    element.tabIndex = -1;
    this.element = element;
    this.focused = activeElement;
    this.hidePage(true);
    body.append(element);
    element.focus();
    void this.fill(element).catch(() => undefined);
  }

  hide(): void {
    if (!this.element) return;
    this.content?.destroy();
    this.element.remove();
    this.hidePage(false);
    (this.focused as HTMLElement | null)?.focus({ preventScroll: true });
    this.element = this.content = undefined;
  }

  private hidePage(isHidden: boolean): void {
    const { body } = this.document;
    body.style.visibility = isHidden ? 'hidden' : '';
    // Some of it calls itself visible all the same.
    for (const part of body.children) part.toggleAttribute('inert', isHidden);
  }

  private async fill(element: HTMLElement): Promise<void> {
    const component = await this.load();
    if (this.element !== element) return;
    const hostElement = element.appendChild(this.document.createElement('div'));
    this.content = createComponent(component, { environmentInjector: this.injector, hostElement });
    this.application.attachView(this.content.hostView);
  }
}
