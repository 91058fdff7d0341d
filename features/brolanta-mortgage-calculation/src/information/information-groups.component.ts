/*
 * Lays out a title, an optional subtitle and groups of expandable items, using nothing but its
 * inputs. Each group becomes a section with a card, and a heading is added only when the group has
 * a translation key. Rows are tracked by position, so equal titles or paragraphs cause no clash of
 * keys.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitExpandable, KitSectionHeader, KitTitle } from '@tx-q7700/kit';
import type { InformationGroups } from './information-groups';

/** Foldable texts of the partner, in groups. */
@Component({
  selector: 'app-information-groups',
  imports: [KitCard, KitExpandable, KitSectionHeader, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ title() }}</kit-title>
    @if (subtitle()) {
      <p>{{ subtitle() }}</p>
    }
    @for (group of data()?.groups; track $index) {
      <section>
        @if (group.titleId; as titleId) {
          <kit-section-header [title]="titleId | translate" />
        }
        <kit-card>
          @for (item of group.items; track $index) {
            <kit-expandable [title]="item.title">
              <div class="body">
                @for (paragraph of item.body; track $index) {
                  <p>{{ paragraph }}</p>
                }
              </div>
            </kit-expandable>
          }
        </kit-card>
      </section>
    }
  `,
  styles: `
    .body {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformationGroupsComponent {
  readonly title = input('');
  readonly subtitle = input('');
  /**
   * While this is undefined no sections are drawn, and just the title and a non-empty subtitle
   * show.
   */
  readonly data = input<InformationGroups>();
}
