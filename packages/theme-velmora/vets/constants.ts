import {ServiceBlockApiIdentifier} from '../backend/vets';

export const ZERO_STRING = '0.00';
export const LOWERCASE_BANNER = 'banner';
export const LOWERCASE_SPACER = 'spacer';
export const WEBVIEW_PAGE_ID = 'WebViewPage';

export const BLOCK_TO_API_IDENTIFIER_MAPPING = {
  clinic: ServiceBlockApiIdentifier.ClinicPetCare,
  atHome: ServiceBlockApiIdentifier.AtHomeCare,
  online: ServiceBlockApiIdentifier.OnlineConsultation,
};

export type ServiceKind = keyof typeof BLOCK_TO_API_IDENTIFIER_MAPPING;

/** What a service card shows under its title. */
export enum WidgetConfig {
  BlockList = 'blockList',
  CTA = 'cta',
  None = 'none',
}

/** What a service drawer's sheet holds. */
export enum ModalOption {
  Consultation = 'consultation',
  Clinic = 'clinic',
}

export type Size = string | number;

/** Sizes arrive as texts; what begins with no number is 0. */
export const points = (size: Size = ZERO_STRING): number => Number.parseFloat(String(size)) || 0;
