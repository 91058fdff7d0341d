import { booleanAttribute, computed, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';

/** What a card and a row share: pressed as a whole, by key as well, they report `click`; disabled they don't. */
@Directive({
  host: {
    '[class.is-pressable]': 'isPressable()',
    '[attr.role]': 'isPressable() ? "button" : null',
    '[attr.tabindex]': 'isPressable() && !disabled() ? 0 : null',
    '[attr.aria-disabled]': 'isPressable() && disabled() ? true : null',
    '(keydown)': 'onKey($event)',
    '(keyup)': 'onKey($event)',
  },
})
export class KitPressable {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly pressable = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  protected readonly isPressable = computed(() => this.pressable());

  constructor() {
    // Angular joins its own listeners of an element into one: only an earlier one can keep a click from the page.
    const keepFromPage = (event: Event) => {
      if (this.disabled()) event.stopImmediatePropagation();
    };
    this.host.addEventListener('click', keepFromPage, { capture: true });
    inject(DestroyRef).onDestroy(() => this.host.removeEventListener('click', keepFromPage, { capture: true }));
  }

  /** As a native button does: Enter presses at once, Space on release. */
  protected onKey(event: KeyboardEvent): void {
    if (event.target !== this.host || !this.isPressable() || (event.key !== 'Enter' && event.key !== ' ')) return;
    event.preventDefault();
    if (!event.repeat && event.type === (event.key === 'Enter' ? 'keydown' : 'keyup')) this.host.click();
  }
}
