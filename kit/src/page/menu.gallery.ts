/*
 * Shows two menus: one with four actions, of which one is disabled and one is marked as dangerous,
 * and one that can't be opened.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitButton, KitItem } from '../display';
import { KitIcon } from '../icons';
import { KitMenu } from './menu';

export const title = 'Menu';

/**
 * Each trigger is a direct child of its `kit-menu`, because the menu looks for it only there.
 * Setting `disabled` on the menu stops it from opening but doesn't change the button, so the
 * button has its own `disabled`.
 */
@Component({
  selector: 'kit-menu-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, KitItem, KitMenu],
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
  `,
  template: `
    <kit-menu>
      <button slot="trigger" kitButton attentionLevel="2">Mere om kontoen</button>
      <kit-item selectable size="sm"
        ><h3>Omdøb kontoen</h3>
        <kit-icon slot="end" name="edit"
      /></kit-item>
      <kit-item selectable size="sm"
        ><h3>Hent kontoudtog</h3>
        <kit-icon slot="end" name="download"
      /></kit-item>
      <kit-item selectable size="sm" disabled
        ><h3>Del kontonummer</h3>
        <kit-icon slot="end" name="share"
      /></kit-item>
      <kit-item selectable size="sm" class="danger"
        ><h3>Luk kontoen</h3>
        <kit-icon slot="end" name="trash"
      /></kit-item>
    </kit-menu>
    <kit-menu disabled>
      <button slot="trigger" kitButton attentionLevel="2" disabled>Slået fra</button>
    </kit-menu>
  `,
})
export default class MenuGallery {}
