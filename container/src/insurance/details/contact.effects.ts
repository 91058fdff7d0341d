import { Injectable } from '@angular/core';

/** Opens what puts the customer in touch with the partner. */
@Injectable()
export class ContactEffects {}
