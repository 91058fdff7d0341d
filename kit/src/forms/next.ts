import { DestroyRef, Directive, DOCUMENT, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { first, type Subscription } from 'rxjs';
import { wording } from '../page/wording';
import { markPlace } from './refusal';

const FIELDS = '.ng-invalid:not(form, fieldset, [formGroupName], [formArrayName], :has(.ng-invalid))';
const FOCUSABLE = 'input, textarea, select, button, ion-checkbox, ion-radio, ion-toggle, ion-select, a, [tabindex="0"]';
/** Event by which a field is asked to show that the customer has missed it; a field that does so cancels it. */
const MISSING_EVENT = 'kitMissing';

/**
 * The button that leads on. While something is missing it looks disabled, but can be pressed: then it shows what is
 * missing and puts the focus there. Only once all is there does it report `next`.
 */
@Directive({
  selector: 'button[kitNext]',
  host: { '[attr.aria-disabled]': 'isMissing() ? true : null', '(click)': 'press()' },
})
export class KitNext {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly destroyRef = inject(DestroyRef);
  private waiting?: Subscription;
  private readonly texts = {
    empty: wording('Udfyld feltet, før du går videre.', 'Fill this in before you continue.'),
    wrong: wording('Ret feltet, før du går videre.', 'Correct this before you continue.'),
    choice: wording('Vælg her, før du går videre.', 'Choose here before you continue.'),
  };

  /**
   * The form of the screen; without one the id of what is missing, or true where the page's invalid fields tell it, and
   * nothing once all is there.
   */
  readonly kitNext = input.required<AbstractControl | string | boolean | null | undefined>();
  readonly next = output<void>();

  protected isMissing(): boolean {
    const missing = this.kitNext();
    return missing instanceof AbstractControl ? missing.invalid : !!missing;
  }

  protected press(): void {
    const missing = this.kitNext();
    if (missing instanceof AbstractControl) {
      this.waiting?.unsubscribe();
      if (missing.pending) {
        // Only with what was there at the press, not with what is typed since. The first check of a field tells its end
        // by `events` alone.
        const { value } = missing;
        this.waiting = missing.events
          .pipe(
            first(() => !missing.pending || missing.value !== value),
            takeUntilDestroyed(this.destroyRef),
          )
          .subscribe(() => missing.value === value && this.press());
        return;
      }
      missing.markAllAsTouched();
    }
    if (!this.isMissing()) return this.next.emit();
    if (typeof missing === 'string') return this.show(this.document.getElementById(missing));
    // Buttons of a footer stand elsewhere than the form, but in the same page or modal.
    const frame = this.host.closest('.ion-page, [role=dialog], dialog') ?? this.document.body;
    this.show([...frame.querySelectorAll<HTMLElement>(FIELDS)].find(isVisible) ?? null);
  }

  private show(field: HTMLElement | null): void {
    if (!field) return;
    const target = field.matches(FOCUSABLE) ? field : (field.querySelector<HTMLElement>(FOCUSABLE) ?? field);
    // A dropdown or a group of choices has no text that could be wrong: something in it is to be chosen.
    const text =
      target !== field || !isTyped(target)
        ? this.texts.choice
        : target.value.trim()
          ? this.texts.wrong
          : this.texts.empty;
    const event = new CustomEvent(MISSING_EVENT, { bubbles: true, cancelable: true, detail: text });
    if (target.dispatchEvent(event)) markPlace(field, target, text, ['input', 'ionChange', 'click']);
    const inner = target.localName === 'ion-select' ? target.shadowRoot?.querySelector('button') : undefined;
    (inner ?? target).focus({ preventScroll: true });
    field.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }
}

const isVisible = (element: HTMLElement) => element.checkVisibility?.({ visibilityProperty: true }) ?? true;
const isTyped = (element: Element): element is HTMLInputElement =>
  element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;
