/*
 * Shows the kit's icons with their names, then rows for sizes, theme colours and icons registered
 * by an application. The list of names is read directly from the built-in map, but each `kit-icon`
 * still gets its drawing through `ownIcons`, so the pictures can appear after the names. The last
 * row includes an unregistered `customName`, which falls back to the icon given in `name`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ThemeColor } from '../theme';
import { builtInIcons } from './built-in';
import { KitIcon } from './icon';
import { IconRegistryService } from './icon-registry.service';
import { lineDrawing } from './line-drawing';

export const title = 'Icon';

/**
 * The lower edge is a zigzag: six steps of 2 to the left lead from x = 18 back to 6, where `z`
 * closes the left side.
 */
const bill = lineDrawing(
  'M6 3.500h12v17l-2-1.500-2 1.500-2-1.500-2 1.500-2-1.500-2 1.500zM9.500 8.500h5M9.500 12.500h5',
);
/**
 * Has fixed fills and a viewBox of 32 × 24, so it shows an icon that ignores the text colour and
 * isn't square.
 */
const flag =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 24"><path fill="#c8102e" d="M0 0h32v24H0z"/><path fill="#fff" d="M10 0h4v24h-4zM0 10h32v4H0z"/></svg>';

@Component({
  selector: 'kit-icon-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitIcon],
  styles: `
    ul {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(7.5rem, 1fr));
      gap: 20px 8px;
    }
    li {
      display: grid;
      justify-items: center;
      gap: 6px;
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-xs);
      text-align: center;
    }
    li > kit-icon {
      color: var(--kit-text-color-black);
    }
    .sizes {
      margin-top: 24px;
    }
  `,
  template: `
    <div class="kit-card padding">
      <ul>
        @for (name of names; track name) {
          <li><kit-icon [name]="name" />{{ name }}</li>
        }
      </ul>
      <div class="kit-line sizes">
        <span class="tag">Størrelser</span>
        @for (size of sizes; track size) {
          <kit-icon name="payment-card" [size]="size" />
        }
      </div>
      <div class="kit-line sizes">
        <span class="tag">Farver</span>
        @for (color of colors; track color) {
          <kit-icon name="verify" [themeColor]="color" />
        }
      </div>
      <div class="kit-line sizes">
        <span class="tag">Egne</span>
        <kit-icon customName="gallery-bill" />
        <kit-icon customName="gallery-flag" size="lg" />
        <kit-icon customName="unknown" name="help" />
      </div>
    </div>
  `,
})
export default class IconGallery {
  /**
   * `logo` is added by hand because the map has no entry for it; `kit-icon` gives it a class
   * instead of a drawing.
   */
  protected readonly names = [...Object.keys(builtInIcons), 'logo'].sort();
  protected readonly sizes = ['xs', 'sm', 'md', 'lg', 'xl'] as const;
  protected readonly colors: ThemeColor[] = ['primary', 'secondary', 'success', 'warning', 'danger', 'medium'];

  constructor() {
    // The registry is shared by the whole application, so these names stay registered after the
    // gallery closes. Opening it again just replaces them.
    inject(IconRegistryService).addIcons([
      { name: 'gallery-bill', svg: bill },
      { name: 'gallery-flag', svg: flag },
    ]);
  }
}
