/*
 * Shows three variants of `KitPageHeader`. The first has a value, two lines from an array and
 * three actions. The second puts a button in the title slot instead of setting `title`, and adds a
 * flag to a negative value. The third has no value, so it shows no balance, but it has an avatar
 * and a paragraph as free content.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitAvatar, KitButton, KitFlag } from '../display';
import { KitIcon } from '../icons';
import { KitPageHeader } from './page-header';

export const title = 'Page header';

@Component({
  selector: 'kit-page-header-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitButton, KitFlag, KitIcon, KitPageHeader],
  styles: `
    :host {
      display: grid;
      gap: 40px;
    }
  `,
  template: `
    <kit-page-header
      title="Lønkonto"
      value="18.642,75"
      unit="kr."
      [subtitle]="['Til rådighed 18.578,75', 'Reserveret 64,00']"
    >
      <button slot="actions" kitButton>Betal</button>
      <button slot="actions" kitButton attentionLevel="2">Overfør</button>
      <button slot="actions" kitButton attentionLevel="2">Vis kort</button>
    </kit-page-header>
    <kit-page-header value="−1.204,00" unit="EUR" subtitle="En del af Rejsekonto">
      <button slot="title">
        Ferie i Italien
        <kit-icon name="arrow-more" />
      </button>
      <kit-flag slot="flag" themeColor="danger">Overtrukket</kit-flag>
    </kit-page-header>
    <kit-page-header title="Mette Lindvig" subtitle="Din rådgiver">
      <kit-avatar slot="avatar" size="lg" themeColor="primary" text="ML" />
      <p>Træffes på hverdage mellem 9 og 16.</p>
    </kit-page-header>
  `,
})
export default class PageHeaderGallery {}
