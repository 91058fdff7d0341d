/*
 * Pairs an SDK version with the packages of its major, 39.
 */
import { sdkPackages } from '@tx-q7700/corvelle-sdk/majors';

export const version = '39.5.2';
export const packages = sdkPackages[39];
