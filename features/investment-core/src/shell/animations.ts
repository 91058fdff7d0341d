import { afterRenderEffect, type AnimationCallbackEvent, Directive, ElementRef, inject, input } from '@angular/core';

const none = { opacity: 0 };
const full = { opacity: 1 };

/** Skips the animation if the customer has asked his device for less motion. */
function animate(element: Element, keyframes: Keyframe[], duration: number, easing = 'ease'): Promise<unknown> {
  if (!element.animate || matchMedia('(prefers-reduced-motion: reduce)').matches) return Promise.resolve();
  return element.animate(keyframes, { duration, easing }).finished.catch(() => undefined);
}

const host = () => inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

/** Fades the element in slowly and out fast. */
@Directive({ selector: '[fadeAnimation]', host: { '(animate.leave)': 'leave($event)' } })
export class FadeAnimationDirective {
  constructor() {
    void animate(host(), [none, full], 200);
  }

  protected leave({ target, animationComplete }: AnimationCallbackEvent): void {
    void animate(target, [full, none], 50).then(() => animationComplete());
  }
}

/** Reduces the height of the element to 0 before it is removed, so that the content below moves up smoothly. */
@Directive({ selector: '[collapseAnimation]', host: { '(animate.leave)': 'leave($event)' } })
export class CollapseAnimationDirective {
  protected leave({ target, animationComplete }: AnimationCallbackEvent): void {
    const from = { height: `${(target as HTMLElement).offsetHeight}px`, opacity: 0, overflow: 'hidden' };
    void animate(target, [from, { ...from, height: 0 }], 300, 'cubic-bezier(0.25, 0.1, 0.25, 0.9)').then(() =>
      animationComplete(),
    );
  }
}

/** Fades the element in each time the value changes. */
@Directive({ selector: '[fadeOnAnimation]' })
export class FadeOnAnimationDirective {
  readonly fadeOnAnimation = input.required<unknown>();

  constructor() {
    const element = host();
    afterRenderEffect(() => {
      this.fadeOnAnimation();
      void animate(element, [none, full], 500);
    });
  }
}
