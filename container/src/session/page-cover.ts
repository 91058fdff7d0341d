import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Once it stands it stands for a while, so that nothing flashes. */
const LEAST_MS = 500;
/** After that it says how to go on. */
const LONG_MS = 10_000;

const STYLE = `position: fixed; inset: 0; z-index: 100000; display: grid; place-content: center; margin: 0;
  padding: var(--kit-space-l); text-align: center; background: var(--kit-background-color); cursor: progress`;

/** Hides the page, and does no more: focus and keys stay as they are, so that its customer just goes on. */
@Injectable({ providedIn: 'root' })
export class PageCover {
  private readonly document = inject(DOCUMENT);
  private readonly element = this.document.createElement('p');
  private readonly translate = inject(TranslateService);
  private shownAt = 0;
  private change?: ReturnType<typeof setTimeout>;

  constructor() {
    this.element.style.cssText = STYLE;
    this.element.setAttribute('role', 'alert');
    // A press would take the focus from its field.
    this.element.addEventListener('mousedown', (press) => press.preventDefault());
    const keep = (event: KeyboardEvent) =>
      event.key === 'Escape' && this.element.isConnected && event.stopPropagation();
    // It is meant for the cover, and would close what lies below.
    this.document.addEventListener('keydown', keep, { capture: true });
  }

  show(): void {
    if (!this.element.isConnected) {
      this.shownAt = performance.now();
      this.say('page-cover.text');
      this.document.body.append(this.element);
    }
    this.changeAt(LONG_MS, () => this.say('page-cover.slow'));
  }

  hide(): void {
    this.changeAt(LEAST_MS, () => this.element.remove());
  }

  private changeAt(ms: number, change: () => void): void {
    clearTimeout(this.change);
    this.change = setTimeout(change, this.shownAt + ms - performance.now());
  }

  /** At the start of a page the texts may still be on their way. */
  private say(key: string): void {
    this.translate.get(key).subscribe((text: string) => (this.element.textContent = text));
  }
}
