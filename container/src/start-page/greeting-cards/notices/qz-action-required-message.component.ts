import {
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  inject,
  type OnInit,
} from '@angular/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';

/** What the start page's places are known by; one without it takes no room. */
const PLACE = 'grid-item';

/** Holds a message of a feature application, and takes room only once there is one. */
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
