/*
 * Builds an accordion from a container and its items. The container holds the number of the open
 * item in one signal, and each item compares its own `tabIndex` with it, so opening one item
 * closes the previous one.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { KitExpandable } from '@tx-q7700/kit';

/** A list of expandable items, of which only one is open at a time. */
@Component({
  selector: 'cx3-trading-access-accordion',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessAccordionComponent {
  /** The `tabIndex` of the open item. */
  readonly openItem = signal<number | undefined>(undefined);
}

/**
 * The host binding removes the `title` attribute from the element, as browsers would otherwise
 * show it as a tooltip.
 */
@Component({
  selector: 'cx3-trading-access-accordion-item',
  imports: [KitExpandable],
  host: { '[attr.title]': 'null' },
  template: `
    <kit-expandable
      [expanded]="accordion.openItem() === tabIndex()"
      (expandedChange)="accordion.openItem.set($event ? tabIndex() : undefined)"
    >
      <span slot="header">
        {{ title() }}
        @if (subTitle()) {
          <span class="sub-title kit-muted kit-text-sm">{{ subTitle() }}</span>
        }
      </span>
      <ng-content />
    </kit-expandable>
  `,
  styles: `
    :host {
      display: block;
    }
    :host:not(:first-of-type) {
      border-block-start: 1px solid var(--kit-line);
    }
    .sub-title {
      display: block;
      font-weight: var(--kit-font-weight-regular);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessAccordionItemComponent {
  /**
   * An item must stand inside an accordion, because this injection fails without one. Two items
   * with the same `tabIndex` would open and close together.
   */
  protected readonly accordion = inject(TradingAccessAccordionComponent);

  readonly title = input('');
  readonly subTitle = input('');
  /** The position of the item, starting at 1. */
  readonly tabIndex = input.required<number>();
}
