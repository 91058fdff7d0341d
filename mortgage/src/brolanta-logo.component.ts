import { ChangeDetectionStrategy, Component, inject, input, booleanAttribute } from '@angular/core';
import { IconRegistryService, KitIcon, type CustomIcon } from '@tx-q7700/kit';

const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 84 24" fill="currentColor"><path d="M2 11.5 10 4l8 7.5V20h-5.5v-5h-5v5H2z"/><text x="22" y="17.6" font-family="inherit" font-size="15" font-weight="700" textLength="60" lengthAdjust="spacingAndGlyphs">Brolanta</text></svg>`;

/** For the kit's icon registry. */
export const customIcons: readonly CustomIcon[] = [
  { name: 'brolanta-logo', svg: `data:image/svg+xml;base64,${btoa(LOGO)}` },
];

/** The partner's logo. */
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
  readonly isSmall = input(false, { transform: booleanAttribute });

  constructor() {
    inject(IconRegistryService).addIcons(customIcons);
  }
}
