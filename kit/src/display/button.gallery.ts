/*
 * Lays out the looks of `kitButton` for comparison by eye. The first lines come from two lists:
 * each of the 6 states is crossed with the 4 texts, which makes 24 buttons. The lines after them
 * are written out by hand and vary colour, size, icons and width. No button has a click handler,
 * so nothing on the page changes when one is pressed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitIcon } from '../icons';
import { KitBadge } from './badge';
import { KitButton } from './button';

export const title = 'Button';

/**
 * Hover, pressed and focus are imitated with classes, so that they can be seen without a pointer.
 * The state 'off' also sets the real `disabled`, and 'is-busy' sets `aria-busy`; the `|| null`
 * there removes the attribute, where false would be written out as "false". Plain attributes
 * arrive as strings: `attentionLevel="2"` becomes the number 2, and a bare `iconOnly` is '' and
 * becomes true. Buttons with only an icon have no text to be named by, so they need an
 * `aria-label`, which also has to tell what a badge says.
 */
@Component({
  selector: 'kit-button-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitBadge, KitButton, KitIcon],
  template: `
    <div class="kit-card padding kit-columns wide">
      @for (state of states; track state.text) {
        <div class="kit-line">
          <span class="tag">{{ state.text }}</span>
          @for (text of texts; track text) {
            <button
              kitButton
              [attentionLevel]="$index + 1"
              [class]="state.class"
              [disabled]="state.class === 'off'"
              [attr.aria-busy]="state.class === 'is-busy' || null"
            >
              {{ text }}
            </button>
          }
        </div>
      }
      <div class="kit-line">
        <span class="tag">Fare</span>
        <button kitButton themeColor="danger">Slet</button>
        <button kitButton themeColor="danger" attentionLevel="2">Spær kort</button>
        <button kitButton themeColor="danger" attentionLevel="3">Fjern</button>
        <button kitButton themeColor="danger" attentionLevel="4">Afvis</button>
      </div>
      <div class="kit-line">
        <span class="tag">Størrelser</span>
        <button kitButton size="xs">Xs</button>
        <button kitButton size="sm">Sm</button>
        <button kitButton>Md</button>
        <button kitButton size="lg">Lg</button>
        <button kitButton size="xl">Xl</button>
      </div>
      <div class="kit-line">
        <span class="tag">Kun ikon</span>
        <button kitButton iconOnly aria-label="Tilføj"><kit-icon name="add" /></button>
        <button kitButton iconOnly attentionLevel="2" aria-label="Del"><kit-icon name="share" /></button>
        <button kitButton iconOnly attentionLevel="3" aria-label="Kopiér"><kit-icon name="copy" /></button>
        <button kitButton iconOnly attentionLevel="4" aria-label="Omdøb"><kit-icon name="edit" /></button>
        <button kitButton iconOnly class="plain" aria-label="Mere"><kit-icon name="more" /></button>
        <button kitButton iconOnly size="sm" attentionLevel="3" aria-label="Næste">
          <kit-icon name="arrow-more" />
        </button>
        <button kitButton iconOnly class="plain" aria-label="Beskeder, 3 ulæste">
          <kit-icon name="notification" /><kit-badge>3</kit-badge>
        </button>
        <button kitButton iconOnly class="plain" aria-label="Beskeder, nye">
          <kit-icon name="notification" /><kit-badge />
        </button>
      </div>
      <div class="kit-line">
        <span class="tag">Med ikon</span>
        <button kitButton><kit-icon name="add" />Tilføj konto</button>
        <button kitButton attentionLevel="3">Hent<kit-icon name="download" /></button>
        <a kitButton attentionLevel="2" href="/gallery">Et link</a>
        <button kitButton attentionLevel="3">Beskeder<kit-badge>3</kit-badge></button>
      </div>
      <div class="kit-line">
        <span class="tag">Andre farver</span>
        <button kitButton themeColor="success">Godkend</button>
        <button kitButton themeColor="warning">Udskyd</button>
        <button kitButton themeColor="dark">Luk</button>
        <button kitButton themeColor="white">Hvid</button>
      </div>
      <div class="kit-line">
        <span class="tag">Fuld bredde</span>
        <button kitButton expand>Fortsæt</button>
      </div>
    </div>
  `,
})
export default class ButtonGallery {
  /**
   * The position decides the attention level: 'Fortsæt' at index 0 gets 1 and 'Fortryd' at index 3
   * gets 4. A fifth text would ask for level 5, past the end of the range. The loop tracks by the
   * text, so keep the texts different.
   */
  protected readonly texts = ['Fortsæt', 'Overfør', 'Se mere', 'Fortryd'];
  /**
   * The template compares `class` with 'off' and 'is-busy'. Renaming one of them here alone would
   * lose `disabled` or `aria-busy` without an error. The empty class is the button at rest, and
   * `text` is both the label and the key of the loop.
   */
  protected readonly states = [
    { text: 'Rolig', class: '' },
    { text: 'Under markør', class: 'is-hover' },
    { text: 'Trykket', class: 'is-active' },
    { text: 'Fokus', class: 'is-focus' },
    { text: 'Slået fra', class: 'off' },
    { text: 'Arbejder', class: 'is-busy' },
  ];
}
