/*
 * Lists one button for each sample alert and opens it through `Overlays`. The samples cover a
 * destructive question, a plain message with a single button, and a text that changes while the
 * alert is open.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { map, timer } from 'rxjs';
import { KitButton } from '../display';
import type { AlertConfig } from './configs';
import { Overlays } from './overlays';

export const title = 'Alert';

@Component({
  selector: 'kit-alert-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton],
  template: `
    @for (example of examples; track example.name) {
      <button kitButton attentionLevel="2" (click)="overlays.showAlert(example.config)">{{ example.name }}</button>
    }
  `,
})
export default class AlertGallery {
  protected readonly overlays = inject(Overlays);
  /**
   * `timer` counts 0, 1, 2 and so on from the moment of subscription, so the countdown starts at
   * 60 and reaches 0 after a minute. `Math.max` keeps it there, since the timer itself goes on.
   */
  protected readonly examples: { name: string; config: AlertConfig }[] = [
    {
      name: 'Spørger før skade',
      config: {
        title: 'Slet betalingen til Strømlid Energi?',
        message: 'Regningen på 1.248,50 kr. bliver ikke betalt den 15. oktober.',
        icon: { name: 'trash' },
        okBtn: { text: 'Slet betalingen', isDestructive: true },
        cancelBtn: 'Behold den',
      },
    },
    {
      name: 'Besked',
      config: { title: 'Banken har lukket', message: 'Vi åbner igen kl. 6.', okBtn: 'Det er forstået' },
    },
    {
      name: 'Tæller ned',
      config: {
        title: 'Er du der endnu?',
        message: timer(0, 1000).pipe(
          map((seconds) => `Du bliver logget af om\n${Math.max(0, 60 - seconds)} sekunder.`),
        ),
        icon: { name: 'clock', themeColor: 'warning' },
        okBtn: 'Bliv logget på',
        cancelBtn: 'Log af',
      },
    },
  ];
}
