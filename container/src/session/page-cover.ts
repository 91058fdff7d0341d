import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Once visible, the cover stays at least this long, so that it doesn't flicker. */
const LEAST_MS = 500;
/** After this time the cover tells the customer how to continue. */
const LONG_MS = 10_000;

const STYLE = `position: fixed; inset: 0; z-index: 100000; display: grid; place-content: center; margin: 0;
  padding: var(--kit-space-l); text-align: center; background: var(--kit-background-color); cursor: progress`;

/** Keys that could close or press something below the cover, and the elements on which they are blocked. */
const PRESSING: Readonly<Record<string, string | undefined>> = {
  Escape: '*',
  Enter: ':not(textarea)',
  ' ': ':not(:read-write)',
};

/**
 * Covers the page, so that it can't be seen or pressed. The focus and the typed text are kept, so that the customer can
 * simply continue.
 */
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
    // A click would take the focus away from the customer's field.
    this.element.addEventListener('mousedown', (press) => press.preventDefault());
    const keep = (event: KeyboardEvent) => {
      const place = PRESSING[event.key];
      if (!place || !this.element.isConnected || !(event.target as Element).matches(place)) return;
      event.preventDefault();
      event.stopPropagation();
    };
    for (const type of ['keydown', 'keyup'] as const) this.document.addEventListener(type, keep, { capture: true });
  }

  show(): void {
    if (!this.element.isConnected) {
      this.shownAt = performance.now();
      this.showText('page-cover.text');
      this.document.body.append(this.element);
    }
    this.changeAt(LONG_MS, () => this.showText('page-cover.slow'));
  }

  hide(): void {
    this.changeAt(LEAST_MS, () => this.element.remove());
  }

  private changeAt(ms: number, change: () => void): void {
    clearTimeout(this.change);
    this.change = setTimeout(change, this.shownAt + ms - performance.now());
  }

  /** When the page starts, the texts may still be loading. */
  private showText(key: string): void {
    this.translate.get(key).subscribe((text: string) => (this.element.textContent = text));
  }
}
