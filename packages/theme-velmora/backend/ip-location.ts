import {getOption} from '#/corvana-core/settings/build-config';
import {serviceKey} from '#/corvana-core/settings/keys';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {request} from '#/platform/http';

const FIELDS =
  'ip,is_eu,city,region,region_code,country_name,country_code,continent_name,continent_code,latitude,longitude,postal,calling_code,flag,emoji_flag,emoji_unicode';

interface IpLocation {
  city?: string;
  region?: string;
  postal?: string;
  continent_code?: string;
  latitude?: number;
  longitude?: number;
}

/**
 * Looks up the shopper's location with one keyed request, then writes the coordinates to the app's
 * storage before handing the reply to the caller. Every call asks again, as nothing here reuses an
 * earlier reply.
 */
export const ipData = {
  /** Roughly where the shopper is. The position is kept for the vet services. */
  async getIPData(): Promise<IpLocation> {
    const key = serviceKey('ipGeolocationApiKey');
    // Thrown before any request goes out, so callers must handle a rejection even when the network
    // is fine.
    if (!key) throw new Error('This build has no key for the IP location');
    const {data} = await request<IpLocation>('GET', `${getOption('ipGeolocationUrl')}/`, {
      query: {'api-key': key, fields: FIELDS},
    });
    appStorageApi().setState({latitude: data?.latitude, longitude: data?.longitude});
    return data;
  },
};
