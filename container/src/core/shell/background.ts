/*
 * Bundles the reducer for the unread counts with the effects that load them and the module that
 * offers customer data to the inbox.
 */
import { importProvidersFrom } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import type { Background } from '../feature';
import { InboxBeaconEffects } from './inbox-beacon.effects';
import { InboxStateApiModule } from './inbox-state.service';
import { unreadReducer } from './unread.reducer';

/**
 * Importing the module here gets its constructor run, which registers the API.
 */
export const shell: Background = {
  general: { unread: unreadReducer },
  providers: [provideEffects(InboxBeaconEffects), importProvidersFrom(InboxStateApiModule)],
};
