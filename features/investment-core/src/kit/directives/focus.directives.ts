import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { delay } from 'rxjs';

/** Removes the focus on Enter, which closes a phone's keyboard. */
@Directive({ selector: '[cx3BlurOn]', host: { '(keyup.enter)': 'blur($event)' } })
export class BlurOnDirective {
  protected blur({ target }: Event): void {
    (target as HTMLElement).blur();
  }
}

/** Focuses the field when its page opens, and each time the page's address changes. */
@Directive({ selector: '[cx3InputAutofocus]' })
export class InputAutofocusDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const { url } = inject(ActivatedRoute);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // Waits for the end of the page's animation. Otherwise the page would jump to the field.
      url.pipe(delay(500), takeUntilDestroyed(destroyRef)).subscribe(() => host.focus());
    });
  }
}
