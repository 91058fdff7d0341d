/*
 * Draws a card with a heading, a text and an optional icon in one of two layouts. A feature
 * toggle, read as a signal, picks the layout: with disclosure the heading sits in an item with an
 * arrow and the icon is large, otherwise heading and text share a block beside a smaller icon.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';

/** A card that links to another part of the app. The parent handles its `click`. */
@Component({
  selector: 'pension-card',
  imports: [KitCard, KitIcon, KitItem],
  styleUrl: './pension-card.component.css',
  template: `
    <kit-card pressable>
      @if (isDisclosureEnabled()) {
        <kit-item disclosure="arrow-more">
          <h2>{{ header() }}</h2>
        </kit-item>
        <div class="content below-header">
          <p>{{ body() }}</p>
          @if (iconName()) {
            <kit-icon id="large-icon" size="lg" themeColor="primary" [name]="iconName()" />
          }
        </div>
      } @else {
        <div class="content">
          <div>
            <h2>{{ header() }}</h2>
            <p>{{ body() }}</p>
          </div>
          @if (iconName()) {
            <div class="icon-box"><kit-icon themeColor="primary" [name]="iconName()" /></div>
          }
        </div>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionCardComponent {
  readonly header = input('');
  readonly body = input('');
  /**
   * Without a name, or with an empty one, neither layout draws an icon.
   */
  readonly iconName = input<string>();

  /**
   * Until the service emits, the disclosure layout is drawn. Without the initial value the signal
   * would start as undefined and pick the other layout.
   */
  protected readonly isDisclosureEnabled = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('prg.disclosure-on-zelmo-card'),
    { initialValue: true },
  );
}
