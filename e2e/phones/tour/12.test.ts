import {makeStops} from './share';

makeStops(12, 12);
