import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';
import { type PropertyChange, WealthItemCompareUtil } from '../base/wealth-item-compare.util';
import type { Ownership, WealthCategory, WealthItem } from '../contract';

/** The properties that can be changed in every editor. */
interface EditedProperties {
  ownership: Ownership;
  category?: WealthCategory;
  excludeValueFromTotal: boolean;
  excludeFromSharedView: boolean;
}

interface Manipulation {
  /** The item as it was when the screen was opened; undefined while an item is added. */
  item?: WealthItem;
  edited: EditedProperties;
}

const toManipulation = (item?: WealthItem): Manipulation => ({
  item,
  edited: {
    ownership: item?.ownership ?? { shares: [] },
    category: item?.category,
    excludeValueFromTotal: !!item?.excludeValueFromTotal,
    excludeFromSharedView: !!item?.excludeFromSharedView,
  },
});

/** Holds the item of the open editor or details, with the changes that the customer has made in the shared controls. */
@Injectable({ providedIn: 'root' })
export class WealthItemManipulationService {
  private readonly state = new BehaviorSubject(toManipulation());
  private newestScreen = 0;

  /**
   * Starts with the stored values of `item`, or with empty values for a new item. Call the returned function when the
   * screen has closed. It does nothing if another screen was opened meanwhile.
   */
  setWealthItemUnderManipulation(item?: WealthItem): () => void {
    const screen = ++this.newestScreen;
    this.state.next(toManipulation(item));
    return () => {
      if (screen === this.newestScreen) this.state.next(toManipulation());
    };
  }

  /** Emits the item with the changes made so far. */
  getWealthItemUnderManipulationObservable(): Observable<WealthItem | undefined> {
    return this.state.pipe(
      map(
        ({ item, edited }) =>
          item && { defaultCategory: item.category, ...item, ...edited, category: edited.category ?? item.category },
      ),
    );
  }

  getWealthItemIdObservable(): Observable<string | undefined> {
    return this.select(({ item }) => item?.id);
  }

  getOwnershipObservable(): Observable<Ownership> {
    return this.select(({ edited }) => edited.ownership);
  }

  getCategoryObservable(): Observable<WealthCategory | undefined> {
    return this.select(({ edited }) => edited.category);
  }

  getExcludeItemValueObservable(): Observable<boolean> {
    return this.select(({ edited }) => edited.excludeValueFromTotal);
  }

  getExcludeFromSharedViewObservable(): Observable<boolean> {
    return this.select(({ edited }) => edited.excludeFromSharedView);
  }

  /** Emits these properties with their old and new values. An update lists those that have changed. */
  getChangesObservable(): Observable<PropertyChange[]> {
    return this.select(({ item, edited }) => [
      WealthItemCompareUtil.getOwnershipCompareObject(edited.ownership, item),
      WealthItemCompareUtil.getCategoryCompareObject(edited.category, item),
      WealthItemCompareUtil.getExcludeValueFromTotalCompareObject(edited.excludeValueFromTotal, item),
      WealthItemCompareUtil.getExcludeFromSharedViewCompareObject(edited.excludeFromSharedView, item),
    ]);
  }

  ownershipChanged(ownership: Ownership): void {
    this.change({ ownership });
  }

  categoryChanged(category: WealthCategory): void {
    this.change({ category });
  }

  excludeItemValueChanged(checked: boolean): void {
    this.change({ excludeValueFromTotal: checked });
  }

  excludeFromSharedViewChanged(checked: boolean): void {
    this.change({ excludeFromSharedView: checked });
  }

  private change(changes: Partial<EditedProperties>): void {
    const { item, edited } = this.state.value;
    this.state.next({ item, edited: { ...edited, ...changes } });
  }

  private select<T>(part: (state: Manipulation) => T): Observable<T> {
    return this.state.pipe(map(part), distinctUntilChanged());
  }
}
