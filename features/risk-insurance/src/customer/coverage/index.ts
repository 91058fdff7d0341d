export { DeathAccordionsComponent } from './death-accordions.component';
export { IllnessAccordionsComponent } from './illness-accordions.component';
