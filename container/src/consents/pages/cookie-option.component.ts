/*
 * Shows one kind of cookies as a card whose description can be folded out. The component keeps no
 * answer of its own: the parent passes `checked` in, a click on the option goes out through
 * `checkedChange`, and the parent has to pass the new value back. The folded state is the one
 * thing held here.
 */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { KitButton, KitCard, KitIcon, KitOption } from '@tx-q7700/kit';
import { ConsentTextComponent } from './consent-text.component';

/**
 * Shared by the instances of the component, so that their ids differ on the same page.
 */
let count = 0;

/** One type of cookies with its checkbox. The arrow shows what these cookies are used for. */
@Component({
  selector: 'tmq-cookie-option',
  imports: [ConsentTextComponent, KitButton, KitCard, KitIcon, KitOption],
  template: `
    <kit-card [flat]="disabled()">
      <kit-option [checked]="checked()" [disabled]="disabled()" (checkedChange)="checkedChange.emit($event)">
        <h3>{{ title() }}</h3>
      </kit-option>
      <button
        kitButton
        iconOnly
        attentionLevel="4"
        [class.is-expanded]="isExpanded()"
        [attr.aria-label]="title()"
        [attr.aria-expanded]="isExpanded()"
        [attr.aria-controls]="id"
        (click)="isExpanded.set(!isExpanded())"
      >
        <kit-icon name="arrow-more" />
      </button>
      <tmq-consent-text class="kit-pre-line" [id]="id" [hidden]="!isExpanded()" [html]="text()" />
    </kit-card>
  `,
  styles: `
    kit-card {
      position: relative;
    }
    kit-option {
      padding-inline-end: 2.5rem;
    }
    button {
      position: absolute;
      top: 0.5rem;
      right: 8px;
    }
    kit-icon {
      rotate: 90deg;
    }
    .is-expanded kit-icon {
      rotate: -90deg;
    }
    tmq-consent-text:not([hidden]) {
      display: block;
      padding: 0 var(--kit-inset) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CookieOptionComponent {
  readonly checked = input(false);
  readonly disabled = input(false);
  readonly title = input('');
  /** HTML. */
  readonly text = input('');
  readonly checkedChange = output<boolean>();

  /**
   * Ties the arrow button to the text it opens, through `aria-controls` and the text's own id. The
   * counter goes up before it is read: the first instance gets `tmq-cookie-1`, the second
   * `tmq-cookie-2`.
   */
  protected readonly id = `tmq-cookie-${++count}`;
  protected readonly isExpanded = signal(false);
}
