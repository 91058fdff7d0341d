/*
 * Shows the variants of `KitCard` next to each other: pressable, selected, flat, coloured, and
 * with a header or footer. Two of the cards raise the same `pressed` counter, but only the first
 * displays it. The other cards are fixed markup.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitButton } from './button';
import { KitCard } from './card';
import { KitItem } from './item';
import { KitSectionHeader } from './section-header';

export const title = 'Card';

/**
 * The button inside the third card stops its click from bubbling; without that, a press on it
 * would also count as a press on the card. `slot="header"` and `slot="footer"` are matched by the
 * card's `ng-content` selectors, which see only its direct children, so wrapping such an element
 * would move it into the middle part. The cards with rows leave out `hasPadding`, so the card adds
 * no padding around them.
 */
@Component({
  selector: 'kit-card-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitItem, KitSectionHeader],
  template: `
    <div class="kit-columns">
      <kit-card hasPadding pressable (click)="pressed.set(pressed() + 1)">
        <h3 class="kit-bold">Kan trykkes</h3>
        <p class="kit-muted">Trykket {{ pressed() }} gange</p>
      </kit-card>
      <kit-card hasPadding pressable selected>
        <h3 class="kit-bold">Valgt</h3>
        <p class="kit-muted">Kanten er bankens farve</p>
      </kit-card>
      <kit-card hasPadding pressable (click)="pressed.set(pressed() + 1)">
        <h3 class="kit-bold">Med egen knap</h3>
        <p class="kit-muted">Knappen trykker ikke på kortet</p>
        <button kitButton attentionLevel="2" size="sm" (click)="$event.stopPropagation()">Skjul</button>
      </kit-card>
      <kit-card hasPadding flat>
        <h3 class="kit-bold">Fladt</h3>
        <p class="kit-muted">Til det, der er mindre vigtigt</p>
      </kit-card>
      <kit-card hasPadding themeColor="semi-light">
        <h3 class="kit-bold">Stille</h3>
        <p class="kit-muted">En tone dybere end siden</p>
      </kit-card>
      <kit-card hasPadding themeColor="dark">
        <h3 class="kit-bold">Mørkt</h3>
        <p class="kit-muted">Teksten følger med</p>
      </kit-card>
      <kit-card>
        <kit-section-header slot="header" title="Med hoved og fod" subtitle="Begge uden luft omkring" />
        <kit-item
          ><h3>Strømlid Energi</h3>
          <span slot="end" class="kit-amount">−1.248,50</span></kit-item
        >
        <kit-item
          ><h3>Børnehuset</h3>
          <span slot="end" class="kit-amount">−3.069,50</span></kit-item
        >
        <footer slot="footer"><button kitButton attentionLevel="4" expand>Vis alle 14</button></footer>
      </kit-card>
      <kit-card>
        <kit-section-header slot="header" title="Farvet hoved" themeColor="warning" />
        <kit-item><h3>Udløber om 14 dage</h3></kit-item>
      </kit-card>
    </div>
  `,
})
export default class CardGallery {
  /**
   * A signal, so that a press refreshes this OnPush view. Two presses on the first card and one on
   * the text of the third give 3; a press on 'Skjul' leaves it at 3.
   */
  protected readonly pressed = signal(0);
}
