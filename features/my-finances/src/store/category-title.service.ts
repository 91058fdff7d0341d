import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { getCategoryTitleKey } from '../base/categories';
import type { WealthCategory } from '../contract';

/** Returns the translated names of the categories, and caches them. */
@Injectable({ providedIn: 'root' })
export class CategoryTitleService {
  private readonly translate = inject(TranslateService);
  private readonly titles = new Map<WealthCategory, string>();

  getCategoryTitle(category: WealthCategory): string {
    const known = this.titles.get(category);
    if (known) return known;
    const title = this.translate.instant(getCategoryTitleKey(category)) as string;
    this.titles.set(category, title);
    return title;
  }
}
