/*
 * Builds the list of custom icons, each a name with the path of its svg file. Insured objects take
 * their names from the keys of files, where the Record type makes the compiler demand a file for
 * each one.
 */
import type { CustomIcon } from '@tx-q7700/kit';
import type { BancassuranceObjectType } from './contract';

/** The icon file of each insured object. */
const files: Readonly<Record<BancassuranceObjectType, string>> = {
  CONTENTS: 'contents',
  CHANGE_OF_OWNERSHIP: 'change-of-ownership',
  HOLIDAY_HOME: 'holiday-home',
  SELLER_LIABILITY: 'seller-liability',
  BUILDING: 'building',
  HOUSE: 'house',
  CAR: 'car',
  MOTOR_BIKE: 'motor-bike',
  MOPED: 'moped',
  VINTAGE_CAR: 'vintage-car',
  CARAVAN: 'caravan',
  TRAILER: 'trailer',
  TRACTOR: 'tractor',
  INCIDENT: 'incident',
  CHILD_INCIDENT: 'child-incident',
  PREGNANCY: 'pregnancy',
  TRAVEL: 'travel',
  DOG: 'dog',
  HORSE: 'horse',
  PLEASURE_CRAFT: 'pleasure-craft',
  YOUTH: 'youth',
  LIABILITY: 'person',
  DRONE: 'drone',
  SALARY: 'salary',
  CARD: 'travel-short-time',
  OTHER: 'umbrella',
};

/** Icons that the partner's texts refer to by file name. */
const others = ['bicycle', 'piggybank', 'redcross', 'umbrella'];

/**
 * CAR leads to car.svg, and bicycle gets the name BICYCLE. OTHER and UMBRELLA are two names for
 * the same file.
 */
export const insuranceIcons: readonly CustomIcon[] = [
  ...Object.entries(files),
  ...others.map((file) => [file.toUpperCase(), file] as const),
].map(([name, file]) => ({ name, svg: `assets/bancassurance/icons/${file}.svg` }));
