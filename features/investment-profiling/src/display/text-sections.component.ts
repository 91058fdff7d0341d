/*
 * Renders the sections in the order they arrive, with the heading level taken from `headerSize`
 * and H4 when none is set. A heading without a title stays in the DOM and is hidden by the
 * `:empty` style, so no text or space may be added around its interpolation. The template calls
 * `positionOf` and `bulletsOf` again whenever the view is checked, so both must stay cheap and
 * free of side effects.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';
import { HeaderSize, type TextSection } from '../contract';

/**
 * The keys must match exactly: 'CENTER' is found, but 'center' is not.
 */
const positions: Readonly<Record<string, string>> = { LEFT: 'left', CENTER: 'center', RIGHT: 'right' };

/** Texts from the server. Each section can have a heading, bullet points, and rows with labels and values. */
@Component({
  selector: 'tmq-oip-text-sections',
  imports: [KitItem],
  template: `
    @for (section of sections(); track $index) {
      <section>
        @let position = positionOf(section);
        @switch (section.textSectionConfig?.headerSize || HeaderSize.H4) {
          @case (HeaderSize.H1) {
            <h1 [style.text-align]="position">{{ section.title }}</h1>
          }
          @case (HeaderSize.H2) {
            <h2 [style.text-align]="position">{{ section.title }}</h2>
          }
          @case (HeaderSize.H3) {
            <h3 [style.text-align]="position">{{ section.title }}</h3>
          }
          @case (HeaderSize.H4) {
            <h4 [style.text-align]="position">{{ section.title }}</h4>
          }
          @case (HeaderSize.H5) {
            <h5 [style.text-align]="position">{{ section.title }}</h5>
          }
          @case (HeaderSize.H6) {
            <h6 [style.text-align]="position">{{ section.title }}</h6>
          }
        }
        @if (section.description) {
          <p class="kit-text-sm kit-pre-line">{{ section.description }}</p>
        }
        @let bullets = bulletsOf(section);
        @if (bullets.length) {
          <ul class="kit-list kit-text-sm">
            @for (entry of bullets; track $index) {
              <li>{{ entry }}</li>
            }
          </ul>
        }
        @if (section.items?.length) {
          <div class="items">
            @for (item of section.items; track $index) {
              <kit-item size="xs">
                <div class="kit-bold">{{ item.label.title }}</div>
                @if (item.label.subTitle) {
                  <p>{{ item.label.subTitle }}</p>
                }
                <span slot="end">{{ item.value.title }}</span>
              </kit-item>
            }
          </div>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-m);
      text-align: start;
    }
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
    :is(h1, h2, h3, h4, h5, h6) {
      font-weight: var(--kit-font-weight-bold);
    }
    h4 {
      font-size: var(--kit-font-size-n);
    }
    :is(h1, h2, h3, h4, h5, h6):empty {
      display: none;
    }
    .items {
      --kit-inset: 0px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextSectionsComponent {
  /**
   * Null and undefined are allowed and render no sections, so a parent can bind a value that
   * hasn't arrived yet.
   */
  readonly sections = input<readonly TextSection[] | null>();

  protected readonly HeaderSize = HeaderSize;

  /** A bullet point is either a text or a record with `text` or `title`. */
  protected bulletsOf({ list }: TextSection): string[] {
    // The empty array at the end makes `flatMap` drop an entry that has neither `text` nor
    // `title`, and also a null entry. For example, ['a', { title: 'b' }, {}] becomes ['a', 'b'].
    return (list ?? []).flatMap((entry) => (typeof entry === 'string' ? entry : (entry?.text ?? entry?.title ?? [])));
  }

  protected positionOf({ textSectionConfig }: TextSection): string {
    // A missing config, a missing position and an unknown position all end as 'left', so the style
    // binding gets a valid value.
    return positions[textSectionConfig?.titlePosition ?? ''] ?? 'left';
  }
}
