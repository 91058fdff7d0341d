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

  /** Loads what the cover says while there is a connection; without that it is empty. */
  readonly load = () => import('./page-cover.component').then((m) => m.PageCoverComponent);

  show(): void {
    if (this.element) return;
    const { activeElement, body } = this.document;
    const element = this.document.createElement('div');
    element.style.cssText = STYLE;
    element.tabIndex = -1;
    // Escape would close what lies below.
    element.addEventListener('keydown', (event) => event.stopPropagation());
    this.element = element;
    this.focused = activeElement;
    body.append(element);
    body.style.visibility = 'hidden';
    element.focus();
    void this.fill(element).catch(() => undefined);
  }

  hide(): void {
    if (!this.element) return;
    this.document.body.style.visibility = '';
    this.content?.destroy();
    this.element.remove();
    (this.focused as HTMLElement | null)?.focus();
    this.element = this.content = undefined;
  }

  private async fill(element: HTMLElement): Promise<void> {
    const component = await this.load();
    if (this.element !== element) return;
    const hostElement = element.appendChild(this.document.createElement('div'));
    this.content = createComponent(component, { environmentInjector: this.injector, hostElement });
    this.application.attachView(this.content.hostView);
  }
}
