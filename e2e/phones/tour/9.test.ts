import {makeStops} from './share';

makeStops(9, 12);
