/*
 * Pairs an SDK version with the packages of its major, 36.
 */
import { sdkPackages } from '@tx-q7700/corvelle-sdk/majors';

export const version = '36.12.5';
export const packages = sdkPackages[36];
