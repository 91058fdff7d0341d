import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { DESKTOP, KitButton, mediaQuery } from '@tx-q7700/kit';
import { OverviewCardComponent, type OverviewCardData } from '../../overview/overview-card.component';
import { HideButtonComponent } from '../hide-button.component';

/** A card with a picture that greets the customer, and invites him to do one thing. */
@Component({
  selector: 'tmq-picture-card',
  imports: [HideButtonComponent, KitButton, OverviewCardComponent],
  templateUrl: './picture-card.component.html',
  styleUrl: './picture-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureCardComponent {
  private readonly isWide = mediaQuery(DESKTOP);
  readonly data = input.required<OverviewCardData>();
  readonly color = input('');
  /** The name of two files in "assets/images". The one for wide windows also ends in "-large". */
  readonly picture = input.required<string>();
  readonly text = input.required<string>();
  readonly buttonText = input.required<string>();
  readonly cardClick = output<Event>();
  readonly hide = output<Event>();

  protected readonly background = computed(
    () => `url("assets/images/${this.picture()}${this.isWide() ? '-large' : ''}.png")`,
  );
}
