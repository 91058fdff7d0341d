/*
 * Draws a logo through the kit's icon element. The SVG text becomes a base64 data address, the
 * constructor registers it under a name, and the template shows the icon of that name.
 */
import { ChangeDetectionStrategy, Component, inject, input, booleanAttribute } from '@angular/core';
import { IconRegistryService, KitIcon, type CustomIcon } from '@tx-q7700/kit';

/**
 * Keep to Latin-1 characters, because btoa throws on others. textLength makes the word 78 units
 * wide in whatever font is found, so it ends at 109 of 112.
 */
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 112 24"><path d="M2 18V6M22 18V6M2 8c4 8 16 8 20 0M0 18h24M8 18v-5M12 18v-4M16 18v-5" fill="none" stroke="#1f5c4d" stroke-width="2" stroke-linecap="round"/><text x="31" y="17" fill="#1f5c4d" font-family="system-ui,sans-serif" font-size="16" font-weight="700" textLength="78">Brolanta</text></svg>`;

/** Registers the logo as an icon of the kit. */
export const customIcons: readonly CustomIcon[] = [
  { name: 'brolanta-logo', svg: `data:image/svg+xml;base64,${btoa(LOGO)}` },
];

@Component({
  selector: 'app-brolanta-logo',
  imports: [KitIcon],
  template: '<kit-icon customName="brolanta-logo" />',
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      width: 84px;
      height: 24px;
      overflow: hidden;
    }
    :host(.small) {
      width: 70px;
      height: 20px;
    }
    kit-icon {
      width: 100%;
      height: auto;
    }
  `,
  host: { role: 'img', 'aria-label': 'Brolanta', '[class.small]': 'isSmall()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrolantaLogoComponent {
  /**
   * The bare attribute isSmall counts as true, and the text "false" as false.
   */
  readonly isSmall = input(false, { transform: booleanAttribute });

  constructor() {
    // Runs before the template creates kit-icon, which needs the name.
    inject(IconRegistryService).addIcons(customIcons);
  }
}
