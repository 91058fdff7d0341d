/*
 * Resolves an icon key through the icon service and draws the result, optionally inside an avatar.
 * The icon is defined once as a template and placed in one of two spots, so both variants look the
 * same. The type of the descriptor decides whether the name goes to the input for kit icons or to
 * the one for custom icons.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { KitAvatar, KitIcon, type Size } from '@tx-q7700/kit';
import type { ProfilingIcon } from '../contract';
import { IconMapService } from './icon-map.service';

/** Shows the icon for a key from the server. */
@Component({
  selector: 'tmq-oip-icon',
  imports: [KitAvatar, KitIcon, NgTemplateOutlet],
  template: `
    <ng-template #icon>
      @if (descriptor(); as icon) {
        @if (icon.type === 'kit') {
          <kit-icon [name]="icon.name" [size]="iconSize()" />
        } @else {
          <kit-icon [customName]="icon.name" [size]="iconSize()" />
        }
      }
    </ng-template>
    @if (inAvatar()) {
      <kit-avatar overlay><ng-container [ngTemplateOutlet]="icon" /></kit-avatar>
    } @else {
      <ng-container [ngTemplateOutlet]="icon" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  private readonly icons = inject(IconMapService);

  /**
   * The input must be bound, but its value may be null or undefined; this shows the cog and sends
   * a report.
   */
  readonly icon = input.required<ProfilingIcon | null | undefined>();
  readonly inAvatar = input(false, { transform: booleanAttribute });
  readonly iconSize = input<Size>('sm');

  /**
   * The computed signal keeps the descriptor, so a missing key is reported when the key changes
   * and not on each render.
   */
  protected readonly descriptor = computed(() => this.icons.getIcon(this.icon()));
}
