import {
  type AfterContentChecked,
  afterNextRender,
  booleanAttribute,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  HostAttributeToken,
  inject,
  input,
  signal,
} from '@angular/core';
import { RouterLink } from '@angular/router';

/** Lets a card or a row be pressed as a whole, by key as well: then it reports `click`, unless it is disabled. */
@Directive({
  host: {
    '[class.is-pressable]': 'isPressable() && !disabled()',
    '[class.is-disabled]': 'disabled()',
    '[attr.role]': 'partRole() ? ownRole : role()',
    '[attr.tabindex]': 'isPressable() && !disabled() && !partRole() ? 0 : null',
    '[attr.aria-disabled]': 'disabled() && isPressable() ? true : null',
    '(keydown)': 'onKey($event)',
    '(keyup)': 'onKey($event)',
  },
})
export class KitPressable implements AfterContentChecked {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isLink = inject(RouterLink, { self: true, optional: true }) !== null;
  private readonly holdsControls = signal(false);
  private readonly isPartFree = signal(true);

  readonly pressable = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly isPressable = computed(() => this.pressable() || this.isLink);
  protected readonly ownRole = inject(new HostAttributeToken('role'), { optional: true });
  /** The part that is pressed by key in place of the whole, where the whole holds controls of its own. */
  readonly part = signal<Element | undefined>(undefined);
  readonly partRole = computed(() =>
    this.part() && this.isPressable() && !this.disabled() && this.holdsControls() && this.isPartFree()
      ? this.isLink
        ? 'link'
        : 'button'
      : null,
  );
  /** To a screen reader a button has no inner life: one with controls of its own is called a link. */
  protected readonly role = computed(() => {
    if (!this.isPressable()) return this.ownRole;
    return this.isLink || this.holdsControls() ? 'link' : 'button';
  });

  constructor() {
    // Angular joins its own listeners of an element into one: only an earlier one can keep a click from the page.
    const keepFromPage = (event: Event) => {
      if (this.disabled()) event.stopImmediatePropagation();
    };
    this.host.addEventListener('click', keepFromPage, { capture: true });
    inject(DestroyRef).onDestroy(() => this.host.removeEventListener('click', keepFromPage, { capture: true }));
    // Elements inside have drawn their content only now, and the page may not be checked again.
    afterNextRender({ read: () => this.ngAfterContentChecked() });
  }

  ngAfterContentChecked(): void {
    if (!this.isPressable()) return;
    const part = this.part();
    const controls = [...this.host.querySelectorAll('a, button, input, [tabindex]')].filter((each) => each !== part);
    this.holdsControls.set(controls.length > 0);
    this.isPartFree.set(!controls.some((each) => part?.contains(each)));
  }

  /** Does as a native button: Enter presses at once, Space on release. */
  protected onKey(event: KeyboardEvent): void {
    const isOwn = event.target === this.host || event.target === this.part();
    if (!isOwn || !this.isPressable() || (event.key !== 'Enter' && event.key !== ' ')) return;
    event.preventDefault();
    if (!event.repeat && event.type === (event.key === 'Enter' ? 'keydown' : 'keyup')) this.host.click();
  }
}
