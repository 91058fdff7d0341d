/*
 * Puts the ratio bar, a fact list, the key-value list and the expandable section on one page with
 * fixed sample data. The ratio gets 52 and 9 of its default maximum 100, so its bars are 52% and
 * 9% wide and together match the 61% in the text above. Only the expandable section changes its
 * content: it reports a press on its button, and this page answers by swapping the array in
 * `papers`.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitCard, KitItem, KitSectionHeader } from '../display';
import { KitExpandableSection, KitSectionItem } from './expandable-section';
import { KitKeyValues } from './key-values';
import { KitRatio } from './ratio';

export const title = 'Figures, names and values, sections';

/**
 * The template passes 5 as `allItemsCount`, the length of this list. With a higher count, the full
 * list would still be shorter than the count, and the section would fall back to collapsed right
 * after it was expanded.
 */
const PAPERS = ['Nordlys Vind', 'Havgus Rederi', 'Grøn Obligation 2034', 'Strømlid Energi', 'Solsort Biotek'];

@Component({
  selector: 'kit-figures-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitExpandableSection, KitItem, KitKeyValues, KitRatio, KitSectionHeader, KitSectionItem],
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
          <p>Du skylder <b class="kit-bold">61 %</b> af værdien</p>
          <kit-ratio [parts]="[52, 9]" />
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
  `,
})
export default class FiguresGallery {
  protected readonly asked = signal(false);
  protected readonly all = PAPERS;
  protected readonly few = PAPERS.slice(0, 3);
  /**
   * Starts with 3 of 5 entries, so the section starts collapsed. `few` must be declared above,
   * because this initializer reads it.
   */
  protected readonly papers = signal<readonly string[]>(this.few);
  /**
   * The first entry has two values and so gets two lines under one name.
   */
  protected readonly lines = [
    { key: 'Fra konto', values: ['Lønkonto', '4821 0012 345 678'] },
    { key: 'Beløb', values: ['1.248,50 kr.'], isLoud: true },
  ];
}
