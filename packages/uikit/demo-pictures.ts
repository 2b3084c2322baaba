import {getOption} from '#/corvana-core/settings/build-config';

/** The picture of one of the shop's products, for the kit's demonstrations. */
export const demoPicture = (handle: string) => `${getOption('URL')}/cdn/shop/files/${handle}-1.svg`;
