/*
 * Pairs an SDK version with the packages of its major, 38.
 */
import { sdkPackages } from '@tx-q7700/corvelle-sdk/majors';

export const version = '38.1.2';
export const packages = sdkPackages[38];
