import { Injectable } from '@angular/core';
import { HammerGestureConfig } from '@angular/platform-browser';

/** A press must last for half a second. The page can still be scrolled by touch. */
@Injectable()
export class AppGestureConfig extends HammerGestureConfig {
  override overrides = { press: { time: 500 } };
  override options = { touchAction: 'auto' };
}
