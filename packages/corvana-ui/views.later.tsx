export {ChooseAddress} from './address/choose-address';
export {FeatureCard} from './cards/feature-card';
export {FrequentlyUsedFilters, QuickFilters} from './filters/sample-chips';
export {SocialLinkBar} from './rows/social-link-bar';
export {BasicTabs} from './tabs/basic-tabs';
export {TabBlock} from './tabs/tab-block';
export {BasicDetails} from './welcome/basic-details';
