import { WebPlugin } from '@capacitor/core';
import type { LaunchScreenPlugin } from './definitions';

/** The entry page has a picture of its own. */
export class LaunchScreenWeb extends WebPlugin implements LaunchScreenPlugin {
  async show() {}

  async hide() {}
}
