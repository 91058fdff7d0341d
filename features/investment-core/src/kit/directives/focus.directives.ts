import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { delay } from 'rxjs';

/** Enter ends typing, which closes the keyboard of a phone. */
@Directive({ selector: '[cx3BlurOn]', host: { '(keyup.enter)': 'blur($event)' } })
export class BlurOnDirective {
  protected blur({ target }: Event): void {
    (target as HTMLElement).blur();
  }
}

/** Gets the focus when its page has come, and again with each new address of that page. */
@Directive({ selector: '[cx3InputAutofocus]' })
export class InputAutofocusDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const { url } = inject(ActivatedRoute);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // A page that still moves would jump.
      url.pipe(delay(500), takeUntilDestroyed(destroyRef)).subscribe(() => host.focus());
    });
  }
}
