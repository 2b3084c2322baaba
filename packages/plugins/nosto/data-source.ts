/*
 * Talks to Nosto's GraphQL service about one shopper session: reports events to it and fetches the
 * front page recommendations made for it. Both calls first get the session's id, which is kept in
 * the device's store and created on first need. Every answer they use passes a check that the
 * requested member is there, so callers get either data or an error.
 */
import {getOption} from '#/corvana-core/settings/build-config';
import type {AnyRecord, DataSourceInstance} from '#/corvana-core/types';
import {request} from '#/platform/http';
import {store} from '#/platform/storage';
import {toBase64} from '#/platform/values';

const SESSION_KEY = 'nosto_session_id';

const NEW_SESSION = 'mutation NewSession {newSession(referer: "")}';

const UPDATE_SESSION = `mutation UpdateSession($id: String!, $type: EventType!, $target: String!) {
  updateSession(by: BY_CID, id: $id, params: {event: {type: $type, target: $target}}) {id}
}`;

const RECOMMENDATIONS = `query Recommendations($id: String!) {
  session(id: $id) {
    pages {
      forFrontPage(params: {slotIds: "frontpage-nosto-2", isPreview: false, imageVersion: VERSION_8_400_400}) {
        divId
        resultId
        primary {productId name}
      }
    }
  }
}`;

type Answer<Data> = {data?: Data | null; errors?: {message?: string}[]};

interface SlotResult {
  divId?: string;
  resultId?: string;
  primary?: {productId: string; name?: string}[];
}

export interface Recommendations {
  session?: {pages?: {forFrontPage?: SlotResult[]}};
}

/** The answer's data, if it holds what was asked for. */
function dataWith<Data>({data, errors}: Answer<Data>, member: keyof Data & string): Data {
  // GraphQL may report a failure inside an ordinary answer, so a request that went through proves
  // nothing yet. A member that is null counts as missing, and the first error's message is passed
  // on.
  if (!data?.[member]) throw new Error(`Nosto answered without "${member}": ${errors?.[0]?.message ?? 'no reason given'}`);
  return data;
}

export class NostoDataSource implements DataSourceInstance {
  readonly isAsync = true;
  private readonly headers: Record<string, string>;

  constructor({authToken = ''}: {authToken?: string}) {
    // Basic authentication joins user name and password with a colon. The name is left out here,
    // so a token "abc" is encoded as ":abc".
    this.headers = {Authorization: `Basic ${toBase64(`:${authToken}`)}`, 'Content-Type': 'application/json'};
  }

  /**
   * Returns the answer unchecked, errors included; the methods below run it through dataWith.
   */
  async gqlQuery<Data>({query, variables}: {query: string; variables?: AnyRecord}): Promise<Answer<Data>> {
    const url = `${getOption('nostoBaseUrl')}/v1/graphql`;
    return (await request<Answer<Data>>('POST', url, {headers: this.headers, body: {query, variables}})).data;
  }

  async getSessionId(): Promise<string> {
    const stored = await store.get<string>(SESSION_KEY);
    if (stored) return stored;
    const {newSession} = dataWith(await this.gqlQuery<{newSession: string}>({query: NEW_SESSION}), 'newSession');
    // Reached only with a usable id, so a failed answer is never stored and the next call tries
    // again.
    await store.save(SESSION_KEY, newSession);
    return newSession;
  }

  /**
   * The first use on a device takes two requests, one to open the session and one to report the
   * event.
   */
  async updateSession({type, target}: {type: string; target: string}): Promise<{updateSession: {id: string}}> {
    const variables = {id: await this.getSessionId(), type, target};
    return dataWith(await this.gqlQuery<{updateSession: {id: string}}>({query: UPDATE_SESSION, variables}), 'updateSession');
  }

  async getRecommenations(): Promise<Recommendations> {
    const variables = {id: await this.getSessionId()};
    return dataWith(await this.gqlQuery<Recommendations>({query: RECOMMENDATIONS, variables}), 'session');
  }
}
