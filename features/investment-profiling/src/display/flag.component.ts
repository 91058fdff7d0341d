/*
 * Wraps the flag of the kit and translates the theme of the given flag into a colour that the kit
 * accepts. The text is passed through unchanged, and the colour is recomputed when the flag
 * changes.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitFlag, type Size } from '@tx-q7700/kit';
import type { ProfileFlag } from '../contract';
import { toThemeColor } from './theme-color';

/** A coloured label, such as the status of a profile. */
@Component({
  selector: 'tmq-oip-flag',
  imports: [KitFlag],
  template: `<kit-flag [size]="size()" [themeColor]="themeColor()">{{ flag().text }}</kit-flag>`,
  styles: `
    :host {
      display: block;
    }
    :host(.has-margin) {
      margin-bottom: var(--kit-space-xs);
    }
  `,
  host: { '[class.has-margin]': 'marginBottom()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlagComponent {
  readonly flag = input.required<ProfileFlag>();
  readonly size = input<Size>('md');
  /**
   * The margin is on unless switched off, so a parent that spaces its flags with a gap has to pass
   * false.
   */
  readonly marginBottom = input(true, { transform: booleanAttribute });

  protected readonly themeColor = computed(() => toThemeColor(this.flag().theme));
}
