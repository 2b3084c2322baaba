/*
 * Asks the clinic service for a short description of one kind of care at a place, for the clinics
 * of one service, and for the clinics of a pincode. Each method hands back the backend's answer as
 * it is, so a caller must expect `data` to be absent.
 */
import {getFromBackend, postToBackend} from './client';

const BASE = '/Healthcare/clinic';

export const GET_SHORT_DESCRIPTION = 'GET_SHORT_DESCRIPTION';
export const GET_SERVICE_CLINICS = 'GET_SERVICE_CLINICS';
export const GET_ALL_CLINICS = 'GET_ALL_CLINICS';

export enum ServiceBlockApiIdentifier {
  ClinicPetCare = 'clinic_pet_care',
  AtHomeCare = 'at_home_care',
  OnlineConsultation = 'online_consultation',
}

export interface Clinic {
  id?: number | string;
  type?: string;
  display_name?: string;
  address?: string;
  is_active?: boolean;
  /** "HH:mm:ss" */
  operating_hours_end?: string;
}

/**
 * The short description sends these as text: 110001 becomes "110001", while null and undefined
 * both become undefined.
 */
type Figure = string | number | null | undefined;

export const healthcare = {
  getShortDescription: (
    identifier: string | undefined,
    lat: Figure,
    long: Figure,
    pincode: Figure,
    addressList?: unknown,
    defaultAddressId?: unknown,
  ) =>
    postToBackend<{data?: {description?: string}}>(`${BASE}/services/short-description`, {
      identifier,
      lat: lat?.toString(),
      long: long?.toString(),
      pincode: pincode?.toString(),
      addressList,
      defaultAddressId,
    }),
  // The identifier is encoded to stay one segment of the path.
  getServiceClinics: (identifier: string | number, _lat: Figure, _long: Figure, pincode: Figure) =>
    getFromBackend<{data?: Clinic[]}>(`${BASE}/service/${encodeURIComponent(identifier)}`, {pincode}),
  getAllClinics: (pincode: Figure) => getFromBackend<{data?: Clinic[]}>(`${BASE}/all`, {pincode}),
};
