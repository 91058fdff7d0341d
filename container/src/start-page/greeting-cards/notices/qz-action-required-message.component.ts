import {
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  inject,
  type OnInit,
} from '@angular/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';

/** The class of the elements around the cards. Without it the element is hidden. */
const PLACE = 'grid-item';

/** Shows a message of a feature application. Takes no space until there is one. */
@Component({
  selector: 'tmq-qz-action-required-message',
  imports: [MicroFrontendDirective],
  template: `<wqz-action-required-message cvxMicroFrontend (revealElement)="reveal()" />`,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QZActionRequiredMessageComponent implements OnInit {
  private readonly place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    this.place.parentElement?.classList.remove(PLACE);
  }

  protected reveal(): void {
    this.place.parentElement?.classList.add(PLACE);
  }
}
