/*
 * Opens an Ionic popover with the projected content when the projected trigger is clicked. A click
 * first stores the trigger in `press`, which creates the popover, and then sets `isOpen`.
 * Dismissing resets only `isOpen`, so the popover element remains for the next time.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IonPopover } from '@ionic/angular';

/** A button that opens a list of actions. */
@Component({
  selector: 'kit-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonPopover],
  host: { '(click)': 'onClick($event)' },
  template: `
    <ng-content select="[slot=trigger]" />
    @if (press(); as press) {
      <ion-popover
        class="kit-menu"
        role="dialog"
        [attr.aria-label]="press.target.ariaLabel ?? press.target.textContent"
        [isOpen]="isOpen()"
        [event]="press"
        [alignment]="alignment()"
        [dismissOnSelect]="true"
        (didDismiss)="isOpen.set(false)"
      >
        <ng-template><ng-content /></ng-template>
      </ion-popover>
    }
  `,
})
export class KitMenu {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly disabled = input(false, { transform: booleanAttribute });
  /** The edge at which the list is aligned with its button. */
  readonly alignment = input<'start' | 'end'>('start');
  readonly opened = output<void>();
  protected readonly isOpen = signal(false);
  /** The click that opened the list. Ionic places the list next to its target. */
  protected readonly press = signal<{ target: Element } | undefined>(undefined);

  constructor() {
    // The trigger is projected, so this template can't bind its attributes. They are set after
    // rendering instead, and again when `isOpen` changes.
    afterRenderEffect(() => {
      const trigger = this.trigger();
      trigger?.setAttribute('aria-haspopup', 'dialog');
      trigger?.setAttribute('aria-expanded', `${this.isOpen()}`);
    });
  }

  protected onClick({ target }: Event): void {
    const trigger = this.trigger();
    // The listener is on the whole host, so clicks outside the trigger are ignored.
    if (this.disabled() || !trigger?.contains(target as Node)) return;
    // Uses the trigger even if an icon inside it was clicked, so that the list is placed next to
    // the whole button.
    this.press.set({ target: trigger });
    this.isOpen.set(true);
    this.opened.emit();
  }

  private trigger(): Element | null {
    // `:scope >` leaves out triggers that are nested deeper, such as that of a menu inside this
    // one.
    return this.host.querySelector(':scope > [slot=trigger]');
  }
}
