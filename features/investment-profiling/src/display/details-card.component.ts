/*
 * Lays out an optional section header above a card that holds an optional inner header, projected
 * content and rows of details. The parent supplies the rows as `items`, and an item component
 * renders each one from its label, the label's subtitle and the value's title. Two switches
 * control the spacing, one inside the card and one above it.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard, KitFlag, KitSectionHeader } from '@tx-q7700/kit';
import type { AnswerProfile, DetailItem } from '../contract';
import { ItemComponent } from './item.component';
import { toThemeColor } from './theme-color';

/** A card with rows of labels and values. Its content is shown below the rows, or above them with `slot="top"`. */
@Component({
  selector: 'tmq-oip-details-card',
  imports: [ItemComponent, KitCard, KitFlag, KitSectionHeader],
  template: `
    @if (title()) {
      <kit-section-header [title]="title()!">
        @if (flagText()) {
          <kit-flag slot="end" themeColor="transparent">{{ flagText() }}</kit-flag>
        }
      </kit-section-header>
    }
    <kit-card [hasPadding]="padding()">
      @if (header(); as header) {
        <kit-section-header
          slot="header"
          [title]="header.title"
          [themeColor]="header.flag ? toThemeColor(header.flag.theme) : undefined"
        />
      }
      <ng-content select="[slot=top]" />
      @if (items()?.length) {
        <div class="items" [class.is-padded]="padding()">
          @for (item of items(); track $index) {
            <tmq-oip-item [title]="item.label.title" [subtitle]="item.label.subTitle" [value]="item.value.title" />
          }
        </div>
      }
      <ng-content />
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
      white-space: pre-line;
    }
    :host(.has-margin) {
      margin-top: var(--kit-space-m);
    }
    .items {
      padding-block: var(--kit-space-xs);
    }
    /* The card already has this space around its content. */
    .items.is-padded {
      padding-top: 0;
      margin-inline: calc(-1 * var(--kit-inset));
    }
  `,
  host: { '[class.has-margin]': 'marginTop()', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsCardComponent {
  /**
   * The host binding removes the `title` attribute, so that a title written as a plain attribute
   * doesn't also appear as the browser's tooltip.
   */
  readonly title = input<string | null>();
  readonly items = input<readonly DetailItem[] | null | undefined>([]);
  readonly padding = input(false, { transform: booleanAttribute });
  /**
   * Rendered inside the section header, so it has no effect without a title.
   */
  readonly flagText = input<string | null>();
  readonly marginTop = input(true, { transform: booleanAttribute });
  readonly header = input<AnswerProfile['header']>();

  /**
   * The template can only reach members of the class, so the imported function is exposed here.
   */
  protected readonly toThemeColor = toThemeColor;
}
