import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Once it stands it stands for a while, so that nothing flashes. */
const LEAST_MS = 500;
/** After that it says how to go on. */
const LONG_MS = 10_000;

const STYLE = `position: fixed; inset: 0; z-index: 100000; display: grid; place-content: center; margin: 0;
  padding: var(--kit-space-l); text-align: center; background: var(--kit-background-color); cursor: progress`;

/** Keys that would close or press what lies below, and where they do more than type. */
const PRESSING: Readonly<Record<string, string | undefined>> = {
  Escape: '*',
  Enter: ':not(textarea)',
  ' ': ':not(:read-write)',
};

/** Hides the page, which nobody can press then. Focus and typing stay as they are, so that its customer just goes on. */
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
