/*
 * Shows an expandable section in the forms a page can give it: open from the start, closed, with
 * its own header, disabled, and without any header. The first four need no code in the page. The
 * last one follows `isOpen`, which the button above it flips, so that button carries
 * `aria-expanded` itself.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitButton, KitCard } from '../display';
import { KitExpandable } from './expandable';

export const title = 'Expandable';

@Component({
  selector: 'kit-expandable-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitExpandable],
  styles: `
    :host {
      display: grid;
      gap: 24px;
    }
  `,
  template: `
    <kit-card>
      <kit-expandable title="Er dit kort blevet misbrugt?" expanded>
        <p>Spær det med det samme. Vi sender dig et nyt, og du skriver til os om de beløb, du ikke kender.</p>
      </kit-expandable>
      <kit-expandable title="Har andre haft adgang til din netbank?">
        <p>Spær din adgang, og ring til os.</p>
      </kit-expandable>
      <kit-expandable>
        <span slot="header"><b>Med egen overskrift</b><br /><span class="kit-muted">og en linje mere</span></span>
        <p>Indhold.</p>
      </kit-expandable>
      <kit-expandable title="Slået fra" disabled />
    </kit-card>
    <div>
      <button kitButton attentionLevel="3" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
        Vis detaljer
      </button>
      <kit-expandable [expanded]="isOpen()">
        <p style="padding-top: 12px">En flade uden overskrift, som siden selv folder ud og ind.</p>
      </kit-expandable>
    </div>
  `,
})
export default class ExpandableGallery {
  /**
   * Bound one way: the section never writes back. That is enough here, since without a header the
   * customer can't toggle the section itself.
   */
  protected readonly isOpen = signal(false);
}
