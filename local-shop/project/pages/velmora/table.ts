import {home} from './home';
import {homeAll} from './home-all';
import {homeCats, homeDogs, landingDogs} from './pets';
import {categories, landingDeals} from './tabs';
import {consultAVetPage} from './vet-care';

/** The app keeps these on the device, so that a start does not wait for them. */
export const petTabPages = [homeAll, homeDogs, homeCats];

export const velmoraPages = [home, ...petTabPages, landingDogs, categories, landingDeals, consultAVetPage];
