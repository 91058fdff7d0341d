import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitButton, KitItem } from '../display';
import { KitMenu } from './menu';

export const title = 'Menu';

@Component({
  selector: 'kit-menu-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitItem, KitMenu],
  template: `
    <kit-menu>
      <button slot="trigger" kitButton attentionLevel="2">Mere om kontoen</button>
      <kit-item selectable size="sm"><h3>Omdøb kontoen</h3></kit-item>
      <kit-item selectable size="sm"><h3>Hent kontoudtog</h3></kit-item>
      <kit-item selectable size="sm" disabled><h3>Del kontonummer</h3></kit-item>
      <kit-item selectable size="sm" class="danger"><h3>Luk kontoen</h3></kit-item>
    </kit-menu>
    <kit-menu disabled>
      <button slot="trigger" kitButton attentionLevel="2" disabled>Slået fra</button>
    </kit-menu>
  `,
})
export default class MenuGallery {}
