import {makeStops} from './share';

makeStops(7, 12);
