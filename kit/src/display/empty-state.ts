import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitIcon } from '../icons';
import type { ThemeColor } from '../theme';
import { KitAvatar } from './avatar';

/** Stands where there is nothing to show: says what will be here, or what went wrong, and what to do. */
@Component({
  selector: 'kit-empty-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitIcon],
  host: { class: 'kit-empty-state', '[attr.title]': 'null' },
  template: `
    @if (iconName() || customIconName()) {
      <kit-avatar size="lg" [themeColor]="themeColor()">
        <kit-icon [name]="iconName()" [customName]="customIconName()" />
      </kit-avatar>
    }
    @if (title()) {
      <h2>{{ title() }}</h2>
    }
    @if (subtitle()) {
      <p>{{ subtitle() }}</p>
    }
    <ng-content />
  `,
})
export class KitEmptyState {
  readonly iconName = input<string>();
  readonly customIconName = input<string>();
  readonly themeColor = input<ThemeColor>('medium');
  readonly title = input('');
  readonly subtitle = input('');
}
