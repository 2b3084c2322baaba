import {makeStops} from './share';

makeStops(3, 12);
