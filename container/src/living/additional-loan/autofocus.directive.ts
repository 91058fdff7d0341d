import { afterNextRender, DestroyRef, Directive, DOCUMENT, ElementRef, inject } from '@angular/core';

/** Milliseconds. By then the animations of pages and dialogs have ended. */
const DELAY = 600;

/** Focuses the field after its page has opened, and again after a dialog has closed. */
@Directive({ selector: '[qzlAutofocus]' })
export class AutofocusDirective {
  private readonly document = inject(DOCUMENT);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const timers = new Set<ReturnType<typeof setTimeout>>();
      const schedule = () => {
        const timer = setTimeout(() => {
          timers.delete(timer);
          this.focus();
        }, DELAY);
        timers.add(timer);
      };
      // Dialogs change the attributes of the body when they open and close.
      const changes = new MutationObserver(schedule);
      changes.observe(this.document.body, { attributes: true });
      destroyRef.onDestroy(() => {
        changes.disconnect();
        timers.forEach(clearTimeout);
      });
      schedule();
    });
  }

  private focus(): void {
    if (this.document.activeElement !== this.element) this.element.focus({ preventScroll: true });
  }
}
