import {
  type AfterContentInit,
  afterEveryRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';

const CONTROLS = 'input, textarea, ion-select, ion-radio-group, kit-calendar';
let count = 0;

/** Adds a label, a box and a message to one input, dropdown, radio group or calendar. */
@Component({
  selector: 'kit-form-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'kit-field',
    '[class.is-error]': 'isWrong()',
    '(click)': 'focus($event)',
    '(input)': 'onChange()',
    '(ionChange)': 'onChange()',
    '(kitMissing)': 'onMissing($event)',
    '(kitRefused)': 'onRefused($event)',
    '(focusout)': 'isRefusing.set(false)',
  },
  template: `
    @if (label()) {
      <label class="label" [id]="id + '-label'" [attr.for]="inputId()">{{ label() }}</label>
    }
    <div class="kit-field-box">
      <ng-content select="[slot=prefix]" />
      <ng-content />
      <ng-content select="[slot=suffix]" />
    </div>
    <div class="kit-field-message" [id]="id + '-message'">
      @if (isWrong() && text()) {
        <svg class="kit-icon" viewBox="0 0 24 24" aria-hidden="true">
          <path d="M12 3a9 9 0 0 1 0 18 9 9 0 0 1 0-18zM12 8v5M12 16v.010" />
        </svg>
      }
      <!--
        The character count is not part of this element. Otherwise a screen reader would read the count after each key.
      -->
      <span aria-live="polite">{{ text() }}</span>
      @if (counter()) {
        <span class="count">{{ typed() }} / {{ most() }}</span>
      }
    </div>
  `,
})
export class KitFormField implements AfterContentInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly id = `kit-field-${++count}`;

  readonly label = input('');
  readonly message = input('');
  readonly hasError = input(false, { transform: booleanAttribute });
  /** Shows how many characters are typed, and `maxlength`. */
  readonly counter = input(false, { transform: booleanAttribute });

  /** The message of `kitNext` if this field is missing or wrong. Cleared when the customer changes the field. */
  private readonly missing = signal('');
  private missedValue?: string;
  /** Why the last input was refused. Shown as an error while the field has the focus, and as a hint afterwards. */
  private readonly refused = signal('');
  protected readonly isRefusing = signal(false);
  protected readonly isWrong = computed(() => this.hasError() || !!this.missing() || this.isRefusing());
  protected readonly text = computed(
    () =>
      (this.isRefusing() && this.refused()) ||
      (this.hasError() && this.message()) ||
      this.refused() ||
      this.missing() ||
      this.message(),
  );

  private readonly control = signal<HTMLElement | null>(null);
  protected readonly inputId = signal<string | null>(null);
  protected readonly typed = signal(0);
  protected readonly most = signal(0);

  constructor() {
    // Fields that format pasted text write their value without an `input` event.
    this.host.addEventListener('paste', () => this.onChange(), { capture: true });
    afterEveryRender({ read: () => this.look() });
    effect(() => this.control()?.setAttribute('aria-invalid', String(this.isWrong())));
    // Ionic's dropdown needs its name as a text; it can't refer to the label.
    effect(() => {
      const control = this.control();
      if (control?.localName === 'ion-select' && !control.hasAttribute('aria-label'))
        Object.assign(control, { label: this.label() });
    });
  }

  ngAfterContentInit(): void {
    const control = this.host.querySelector<HTMLElement>(CONTROLS);
    this.control.set(control);
    if (!control) return;
    // Ionic makes the dropdown's list as wide as the field only if the field has a `fill`.
    if (control.localName === 'ion-select') Object.assign(control, { fill: 'solid' });
    control.setAttribute('aria-describedby', `${this.id}-message`);
    if (control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement) {
      control.id ||= `${this.id}-input`;
      this.inputId.set(control.id);
    }
    if (control.hasAttribute('aria-label') || control.hasAttribute('aria-labelledby')) return;
    if (this.label() && control.localName !== 'ion-select') control.setAttribute('aria-labelledby', `${this.id}-label`);
  }

  /** Runs after each rendering: forms and dialogs write values without an event, and `maxlength` may be bound. */
  private look(): void {
    const control = this.control();
    if (!(control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement)) return;
    if (control.readOnly && control.value !== this.missedValue) this.missing.set('');
    if (!this.counter()) return;
    this.typed.set(control.value.length);
    this.most.set(control.maxLength);
  }

  protected onChange(): void {
    this.missing.set('');
    this.refused.set('');
    this.isRefusing.set(false);
    this.look();
  }

  protected onMissing(event: Event): void {
    this.missedValue = (event.target as HTMLInputElement).value;
    this.missing.set((event as CustomEvent<string>).detail);
    this.refused.set('');
    event.preventDefault();
  }

  protected onRefused(event: Event): void {
    this.refused.set((event as CustomEvent<string>).detail);
    this.isRefusing.set(true);
    event.preventDefault();
  }

  protected focus({ target }: Event): void {
    const control = this.control();
    const isInput = control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement;
    if (isInput && !(target as HTMLElement).closest('input, textarea, button, a')) control.focus();
  }
}
