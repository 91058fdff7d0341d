/*
 * Reduces a router snapshot to plain values: address and query from the top, parameters and data
 * from the innermost page.
 */
import type { RouterStateSnapshot } from '@angular/router';
import { MinimalRouterStateSerializer, type RouterStateSerializer } from '@ngrx/router-store';
import type { RouterStateUrl } from './contract';

/** Keeps only the parts of the router's state that the store can hold. */
export class CustomRouterStateSerializer implements RouterStateSerializer<RouterStateUrl> {
  private readonly minimal = new MinimalRouterStateSerializer();

  serialize(routerState: RouterStateSnapshot): RouterStateUrl {
    const { url, root } = this.minimal.serialize(routerState);
    let page = root;
    // For /accounts/7/details, this ends at "details". Where a level has several children, it
    // follows the first.
    while (page.firstChild) page = page.firstChild;
    return { url, params: page.params, queryParams: root.queryParams, data: page.data ?? {}, root };
  }
}
