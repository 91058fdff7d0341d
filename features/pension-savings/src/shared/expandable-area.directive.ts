import {
  afterNextRender,
  booleanAttribute,
  Directive,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
} from '@angular/core';

/**
 * An area that opens and closes when the customer clicks anywhere in it, except on rows with their own action. While it
 * is closed, the whole area is a button. While it is open, its heading is the button: give the heading the class
 * `expandable-heading`, and make it selectable.
 */
@Directive({
  selector: '[expandableArea]',
  exportAs: 'expandableArea',
  host: {
    '[attr.role]': 'isExpanded() ? null : "button"',
    '[attr.tabindex]': 'isExpanded() ? null : 0',
    '[attr.aria-expanded]': 'isExpanded() ? null : false',
    '[style.cursor]': '"pointer"',
    '[style.display]': '"block"',
    '(click)': 'click($event)',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
})
export class ExpandableAreaDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  /** Whether the area is open at the start. */
  readonly expanded = input(false, { transform: booleanAttribute });
  readonly isExpanded = linkedSignal(this.expanded);

  protected click({ target }: Event): void {
    const row = (target as Element).closest('.is-pressable');
    if (!row || !this.host.contains(row) || row.matches('.expandable-heading')) this.toggle();
  }

  protected toggle(): void {
    const hadFocus = this.host.contains(this.host.ownerDocument.activeElement);
    this.isExpanded.update((isExpanded) => !isExpanded);
    if (hadFocus) afterNextRender(() => this.focusButton(), { injector: this.injector });
  }

  protected press(event: Event): void {
    if (event.target !== this.host) return;
    event.preventDefault();
    this.toggle();
  }

  private focusButton(): void {
    const button = this.isExpanded() ? this.host.querySelector<HTMLElement>('.expandable-heading') : this.host;
    button?.focus({ preventScroll: true });
  }
}
