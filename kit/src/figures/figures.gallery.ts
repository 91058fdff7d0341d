import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitButton, KitCard, KitItem, KitSectionHeader } from '../display';
import { KitExpandableSection, KitSectionItem } from './expandable-section';
import { KitGauge } from './gauge';
import { KitKeyValues } from './key-values';
import { KitMeter } from './meter';
import { KitRatio } from './ratio';
import { KitSwing } from './swing';

export const title = 'Figures, names and values, sections';

const PAPERS = ['Nordlys Vind', 'Havgus Rederi', 'Grøn Obligation 2034', 'Strømlid Energi', 'Solsort Biotek'];

@Component({
  selector: 'kit-figures-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitExpandableSection,
    KitGauge,
    KitItem,
    KitKeyValues,
    KitMeter,
    KitRatio,
    KitSectionHeader,
    KitSectionItem,
    KitSwing,
  ],
  styles: `
    :host {
      display: grid;
      gap: 24px;
    }
    section {
      display: grid;
      align-content: start;
      gap: 12px;
    }
  `,
  template: `
    <div class="kit-columns">
      <section>
        <kit-section-header title="Dine grænser" subtitle="I denne måned" [count]="2" (information)="asked.set(true)" />
        <kit-card hasPadding>
          <p>Brugt i butikker: 3.200 af 10.000 kr.</p>
          <kit-meter value="3200" max="10000" />
          <p style="margin-top: 16px">Du skylder <b class="kit-bold">61 %</b> af værdien</p>
          <kit-ratio [parts]="[52, 9]" [mark]="80" markText="Du kan låne op til 80 %" />
          <p><i class="kit-key c1"></i> Realkreditlån &ensp; <i class="kit-key c2"></i> Boliglån</p>
        </kit-card>
        <kit-card hasPadding>
          <dl class="kit-facts">
            <div>
              <dt>Kurs</dt>
              <dd>312,50</dd>
            </div>
            <div>
              <dt>Antal</dt>
              <dd>40 stk.</dd>
            </div>
            <div>
              <dt>ÅOP</dt>
              <dd>1,2 %</dd>
            </div>
          </dl>
        </kit-card>
      </section>
      <section>
        <kit-gauge value="3" label="Trin 3 af 5 fra forsigtig til modig" from="Forsigtig" to="Modig">
          <p>Din profil</p>
          <h2 class="kit-text-lg">Afbalanceret</h2>
        </kit-gauge>
        <kit-card>
          @for (year of years; track year.name) {
            <kit-item>
              {{ year.name }}
              <kit-swing slot="end" [value]="year.by" max="19" />
              <span slot="end" class="kit-amount" style="min-width: 4rem">{{ year.amount }}</span>
            </kit-item>
          }
        </kit-card>
        <kit-card><kit-key-values [items]="lines" /></kit-card>
      </section>
      <kit-expandable-section
        title="Depoter"
        canExpandCollapse
        [allItemsCount]="5"
        [items]="papers()"
        (expand)="papers.set(all)"
        (collapse)="papers.set(few)"
      >
        <kit-item *kitSectionItem="let name" selectable
          ><h3>{{ name }}</h3></kit-item
        >
      </kit-expandable-section>
    </div>
    <div class="kit-compare" tabindex="0" role="region" aria-label="Tilbud">
      @for (offer of ['Fast rente', 'Ny rente hvert 5. år', 'Variabel']; track offer) {
        <article class="kit-offer">
          <h3 class="kit-text-md kit-bold">{{ offer }}</h3>
          <p class="kit-amount kit-text-xl kit-bold">9.493</p>
          <dl>
            <div>
              <dt>Rente</dt>
              <dd>4,0 %</dd>
            </div>
            <div>
              <dt>ÅOP</dt>
              <dd>4,8 %</dd>
            </div>
          </dl>
          <button kitButton attentionLevel="2">Vælg</button>
        </article>
      }
    </div>
  `,
})
export default class FiguresGallery {
  protected readonly asked = signal(false);
  protected readonly all = PAPERS;
  protected readonly few = PAPERS.slice(0, 3);
  protected readonly papers = signal<readonly string[]>(this.few);
  protected readonly years = [
    { name: 'Et dårligt år', by: -13, amount: '87.000' },
    { name: 'Et typisk år', by: 5, amount: '105.000' },
    { name: 'Et godt år', by: 19, amount: '119.000' },
  ];
  protected readonly lines = [
    { key: 'Fra konto', values: ['Lønkonto', '4821 0012 345 678'] },
    { key: 'Beløb', values: ['1.248,50 kr.'], isLoud: true },
  ];
}
