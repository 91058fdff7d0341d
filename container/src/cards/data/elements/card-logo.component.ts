import { ChangeDetectionStrategy, Component, input, type OnInit } from '@angular/core';
import { cardLogo } from './card-logos';

/** Shows the logo of a card's network, or nothing if it is unknown. Ignores later changes of `cardType`. */
@Component({
  selector: 'tmq-card-logo',
  template: `
    @if (src) {
      <img [src]="src" height="31" [alt]="altText()" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardLogoComponent implements OnInit {
  readonly cardType = input<string | null>();
  readonly altText = input('');

  protected src?: string;

  ngOnInit(): void {
    this.src = cardLogo(this.cardType());
  }
}
