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

/** Makes a whole card or row work as a button, also by key: it fires `click` unless it is disabled. */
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
  private readonly containsControls = signal(false);
  private readonly isPartWithoutControls = signal(true);

  readonly pressable = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly isPressable = computed(() => this.pressable() || this.isLink);
  protected readonly ownRole = inject(new HostAttributeToken('role'), { optional: true });
  /** The element that gets the keyboard focus instead of the whole row, if the row contains other controls. */
  readonly part = signal<Element | undefined>(undefined);
  readonly partRole = computed(() =>
    this.part() && this.isPressable() && !this.disabled() && this.containsControls() && this.isPartWithoutControls()
      ? this.isLink
        ? 'link'
        : 'button'
      : null,
  );
  /** Screen readers don't reach controls inside a button, so a row that contains controls gets the role "link". */
  protected readonly role = computed(() => {
    if (!this.isPressable()) return this.ownRole;
    return this.isLink || this.containsControls() ? 'link' : 'button';
  });

  constructor() {
    // Angular merges its own listeners of an element into one. Only a native listener that runs earlier can stop the
    // click.
    const stopIfDisabled = (event: Event) => {
      if (this.disabled()) event.stopImmediatePropagation();
    };
    this.host.addEventListener('click', stopIfDisabled, { capture: true });
    inject(DestroyRef).onDestroy(() => this.host.removeEventListener('click', stopIfDisabled, { capture: true }));
    // Child components have rendered their content only now, and the page may not run another check.
    afterNextRender({ read: () => this.ngAfterContentChecked() });
  }

  ngAfterContentChecked(): void {
    if (!this.isPressable()) return;
    const part = this.part();
    const controls = [...this.host.querySelectorAll('a, button, input, [tabindex]')].filter((each) => each !== part);
    this.containsControls.set(controls.length > 0);
    this.isPartWithoutControls.set(!controls.some((each) => part?.contains(each)));
  }

  /** Works like a native button: Enter presses at once, Space when it is released. */
  protected onKey(event: KeyboardEvent): void {
    const isOwn = event.target === this.host || event.target === this.part();
    if (!isOwn || !this.isPressable() || (event.key !== 'Enter' && event.key !== ' ')) return;
    event.preventDefault();
    if (!event.repeat && event.type === (event.key === 'Enter' ? 'keydown' : 'keyup')) this.host.click();
  }
}
