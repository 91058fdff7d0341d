import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';

interface SectionCardIcon {
  name: string;
  /** True for one of this application's own icons. */
  isCustom?: boolean;
}

/**
 * A card with one row. If it leads to another page, use its `click` event. Its content is shown at the end of the row.
 */
@Component({
  selector: 'cx3-section-card',
  imports: [KitAvatar, KitCard, KitIcon, KitItem],
  host: { '[attr.title]': 'null' },
  template: `
    <kit-card>
      <kit-item [selectable]="canNavigate()" [disclosure]="canNavigate() ? 'arrow-more' : undefined">
        @if (icon(); as icon) {
          <kit-avatar slot="start">
            <kit-icon
              [name]="icon.isCustom ? undefined : icon.name"
              [customName]="icon.isCustom ? icon.name : undefined"
            />
          </kit-avatar>
        }
        @if (title()) {
          <h3>{{ title() }}</h3>
        }
        @if (subtitle()) {
          <p>{{ subtitle() }}</p>
        }
        <ng-content slot="end" />
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionCardComponent {
  readonly title = input<string>();
  readonly subtitle = input<string>();
  readonly icon = input<SectionCardIcon>();
  readonly canNavigate = input(true, { transform: booleanAttribute });
}
