import {makeStops} from './share';

makeStops(6, 12);
