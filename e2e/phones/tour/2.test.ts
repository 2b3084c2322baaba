import {makeStops} from './share';

makeStops(2, 12);
