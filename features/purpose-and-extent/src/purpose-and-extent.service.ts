/*
 * Talks to the bank's server: fetches the reminder and the questionnaire, and sends the answers.
 * Each request carries the same version header. The reminder is also passed through a reader that
 * describes its expected shape, while the questionnaire is handed on as it comes.
 */
import { inject, Injectable } from '@angular/core';
import {
  HttpHeaderService,
  list,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { DynamicFormData, DynamicFormModel } from '@tx-q7700/forms';
import type { ThemeColor } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';

const BFF_URL = 'cvx/general/purpose-and-extent';
const QUESTIONNAIRE_URL = `${BFF_URL}/questionnaires/private`;

/** A reminder to answer the questionnaire. */
export interface Escalation {
  level: number;
  /** In seconds since 1970. */
  deadlineDate: number;
  daysToGo: number;
  pageElements: readonly EscalationElement[];
}
export type EscalationElement =
  | { type: 'page-heading'; text: string }
  | { type: 'paragraph'; text: string }
  | { type: 'flag'; text: string; attentionLevel: ThemeColor }
  /** Without `cancelText` there is no button to postpone the questionnaire. */
  | { type: 'navigation-footer'; cancelText?: string; continueText: string; hint: string };

/**
 * Describes only `type`, the field by which the elements are told apart. The other fields come
 * from the cast and are not described here.
 */
const element = record<{ type: string }>({ type: text }) as Read<EscalationElement>;
const escalation = record<Escalation>({ pageElements: list(element) });

interface Answers {
  /**
   * The id and version tell which questionnaire the answers belong to.
   */
  questionnaireId: string;
  version: string;
  answers: DynamicFormData;
}

@Injectable({ providedIn: 'root' })
export class PurposeAndExtentService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  getEscalation(): Observable<Escalation> {
    return this.gateway.get(`${BFF_URL}/escalation`, { headers: this.headers }).pipe(understand(escalation));
  }

  getQuestionnaire(): Observable<DynamicFormModel> {
    return this.gateway.get(QUESTIONNAIRE_URL, { headers: this.headers });
  }

  /**
   * Posts to the same address from which the questionnaire is read.
   */
  saveAnswers(answers: Answers): Observable<unknown> {
    return this.gateway.post(QUESTIONNAIRE_URL, answers, { headers: this.headers });
  }
}
