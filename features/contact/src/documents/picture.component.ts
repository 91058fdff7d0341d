import { ChangeDetectionStrategy, Component, input, ViewEncapsulation } from '@angular/core';

/** Shows a picture in a dialog that is wide enough to read a photographed letter. */
@Component({
  selector: 'contact-picture',
  template: '<img [src]="address()" [alt]="name()" />',
  styles: `
    .kit-modal:has(contact-picture) {
      width: min(100%, 60rem);
    }
    contact-picture img {
      display: block;
      max-width: 100%;
      margin: auto;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureComponent {
  readonly address = input.required<string>();
  readonly name = input.required<string>();
}
