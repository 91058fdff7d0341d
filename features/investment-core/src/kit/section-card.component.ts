import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';

interface SectionCardIcon {
  name: string;
  /** One of the application's own. */
  isCustom?: boolean;
}

/** A card of one row, which mostly leads on: the page listens to its `click`. What stands inside is the row's end. */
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
