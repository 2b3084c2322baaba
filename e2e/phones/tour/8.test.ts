import {makeStops} from './share';

makeStops(8, 12);
