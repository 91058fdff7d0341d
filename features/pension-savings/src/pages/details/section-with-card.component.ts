/*
 * Puts the content it is given into a card, with an optional heading above and footnotes below.
 * The heading can report a click on its information button, which opens a drawer with the
 * component that the parent chose. The `title` attribute is removed from the host element, so the
 * browser doesn't show the heading as a tooltip.
 */
import { ChangeDetectionStrategy, Component, inject, input, type Type } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitSectionHeader, Overlays } from '@tx-q7700/kit';

export interface Footnote {
  /** The mark in the text, such as "1". */
  signature: string;
  /** A translation key. */
  note: string;
}

/** A card with a heading above it and footnotes below it. */
@Component({
  selector: 'section-with-card',
  imports: [KitCard, KitSectionHeader, TranslatePipe],
  host: { '[attr.title]': 'null' },
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }

    ol {
      margin: 0;
      padding: 0 var(--kit-inset);
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
      list-style: none;
    }
  `,
  template: `
    @if (infoModalComponentType()) {
      <kit-section-header [title]="title()" [subtitle]="subtitle()" (information)="showInformation()" />
    } @else if (title() || subtitle()) {
      <kit-section-header [title]="title()" [subtitle]="subtitle()" />
    }
    <kit-card><ng-content /></kit-card>
    @if (footnotes().length) {
      <ol>
        @for (footnote of footnotes(); track footnote.signature) {
          <li>
            <sup>{{ footnote.signature }}</sup>{{ footnote.note | translate }}
          </li>
        }
      </ol>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionWithCardComponent {
  private readonly overlays = inject(Overlays);
  /** Already translated, like `subtitle`. */
  readonly title = input('');
  readonly subtitle = input('');
  /** Explains the section. Opens in a drawer. */
  readonly infoModalComponentType = input<Type<unknown>>();
  /**
   * Passed on to the component in the drawer, so it has no effect without
   * `infoModalComponentType`.
   */
  readonly infoModalComponentProps = input<object>();
  /**
   * The signatures must be unique, because the list is tracked by them. An empty list prints
   * nothing.
   */
  readonly footnotes = input<readonly Footnote[]>([]);

  protected showInformation(): void {
    // The `!` below holds because the template listens for `information` only when a component
    // type is set.
    this.overlays.showModal({
      component: this.infoModalComponentType()!,
      componentProps: this.infoModalComponentProps(),
      flavor: 'drawer',
      size: 'large',
    });
  }
}
