import { DestroyRef, Directive, DOCUMENT, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { first, type Subscription } from 'rxjs';
import { wording } from '../page/wording';
import { markPlace } from './refusal';

const FIELDS = '.ng-invalid:not(form, fieldset, [formGroupName], [formArrayName], :has(.ng-invalid))';
const FOCUSABLE = 'input, textarea, select, button, ion-checkbox, ion-radio, ion-toggle, ion-select, a, [tabindex="0"]';
/** Asks a field to show that it is missing or wrong. A `kit-form-field` shows the message and cancels the event. */
const MISSING_EVENT = 'kitMissing';

/**
 * The button to the next step. While a field is missing or wrong, it looks disabled but can be pressed: it then focuses
 * that field and explains the problem. It emits `next` only if all fields are valid.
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
   * The form of the screen. Without a form: the id of the missing field, or true to use the first invalid field on the
   * page, and a falsy value if nothing is missing.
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
        // Validation is still running: continues when it ends, unless the customer has changed the form meanwhile.
        // Listens to `events`, because the first validation of a field is reported only there.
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
    // A button in the footer is outside the form, but in the same page or modal.
    const frame = this.host.closest('.ion-page, [role=dialog], dialog') ?? this.document.body;
    this.show([...frame.querySelectorAll<HTMLElement>(FIELDS)].find(isVisible) ?? null);
  }

  private show(field: HTMLElement | null): void {
    if (!field) return;
    const target = field.matches(FOCUSABLE) ? field : (field.querySelector<HTMLElement>(FOCUSABLE) ?? field);
    // In a dropdown or a group of options there is no text to correct, so ask the customer to choose.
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
