import { WebPlugin } from '@capacitor/core';
import type { LaunchScreenPlugin } from './definitions';

/** Does nothing, because the entry page has its own picture. */
export class LaunchScreenWeb extends WebPlugin implements LaunchScreenPlugin {
  async show() {}

  async hide() {}
}
