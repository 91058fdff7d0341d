import { Injectable } from '@angular/core';
import { HammerGestureConfig } from '@angular/platform-browser';

/** A press is held for half a second, and the page still scrolls under a finger. */
@Injectable()
export class AppGestureConfig extends HammerGestureConfig {
  override overrides = { press: { time: 500 } };
  override options = { touchAction: 'auto' };
}
