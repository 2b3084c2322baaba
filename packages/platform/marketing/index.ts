/** The SDKs that tell the shop's marketing services what shoppers do. Their stand-ins only keep a record of the calls. */
import {createPort} from '#/platform/sdk';

type Members = Record<string, unknown>;
type Done = void | Promise<void>;

export const {port: appsFlyer, connect: connectAppsFlyer} = createPort(
  'appsflyer',
  {
    /** With the settings that the shop has given its plugin. */
    start(_settings: Members): Done {},
    setUserId(_id: string | null | undefined): Done {},
    logEvent(_name: string, _values?: Members): Done {},
  },
  {quiet: ['start', 'setUserId', 'logEvent'], patient: ['start', 'setUserId', 'logEvent']},
);

export const {port: cleverTap, connect: connectCleverTap} = createPort(
  'clevertap',
  {
    recordEvent(_name: string, _properties?: Members): Done {},
    recordCharge(_details: Members, _items: Members[]): Done {},
    login(_profile: Members): Done {},
    updateProfile(_profile: Members): Done {},
    /** Null until the SDK has one. */
    attributionId: async (): Promise<string | null> => null,
  },
  {
    quiet: ['recordEvent', 'recordCharge', 'login', 'updateProfile'],
    patient: ['recordEvent', 'recordCharge', 'login', 'updateProfile', 'attributionId'],
  },
);
