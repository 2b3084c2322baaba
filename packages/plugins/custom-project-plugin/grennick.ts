/*
 * Adds two things to the product page: a filter that labels a size in three systems, and a page
 * edit that replaces a slot with a genuineness row and an estimated delivery date. The plugin's
 * settings decide whether the rows appear and how many working days are counted. The date is
 * reckoned from the current day each time the edit runs.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {findBlockIndex} from '#/corvana-core/pages/edit-blocks';
import {isSet} from '#/corvana-core/settings/readings';
import type {AnyRecord, Block, InAppPageDefinition, PluginDefinition} from '#/corvana-core/types';
import {t} from '#/platform/i18n';
import {dayjs} from '#/platform/time';
import {editPage} from '../edit-page';

const DATE_ROW = 'corvana-ship-within-days';
const [SUNDAY, SATURDAY] = [0, 6];

/**
 * "40,7,6.5" becomes EU 40, US 7 and UK 6.5, each on its own line. Texts with another number of
 * parts, and values that are not texts, are returned as they came.
 */
function sizeTitle(value: unknown): unknown {
  const sizes = typeof value === 'string' ? value.split(',') : [];
  return sizes.length === 3 ? `EU ${sizes[0]} \nUS ${sizes[1]} \nUK ${sizes[2]}` : value;
}

/**
 * Each counted step moves at least one day and then on past the weekend: Friday plus 1 passes
 * Saturday and Sunday and ends on Monday. A count that is no number, or is below 1, returns today
 * itself, even at a weekend.
 */
export function afterWorkingDays(today: Date, count: unknown): dayjs.Dayjs {
  let day = dayjs(today);
  for (let counted = 1; counted <= Number(count); counted++) {
    do day = day.add(1, 'day');
    while (day.day() === SATURDAY || day.day() === SUNDAY);
  }
  return day;
}

const row = (clientId: string, attributes: AnyRecord): Block => ({name: 'corvana/actionbar', clientId, attributes});

function addDeliveryDate({blocks = []}: InAppPageDefinition, settings: AnyRecord): void {
  const slot = findBlockIndex(blocks, 'slot-before-description');
  // The last condition keeps a page that already has the date row from getting it twice.
  if (!isSet(settings.show_delivery_date_in_pdp) || slot < 0 || findBlockIndex(blocks, DATE_ROW) >= 0) return;
  const day = afterWorkingDays(new Date(), settings.delivery_within_working_days_count).format('ddd, DD MMM YYYY');
  blocks.splice(
    slot,
    1,
    row('corvana-delivery-option-block', {leftIcon: 'package', title: '100 genuine products'}),
    row(DATE_ROW, {
      leftIcon: 'truck',
      title: `${t('Estimated Delivery Date')}:${day}`,
      titleLines: 2,
      subTitle: t('free shipping on all orders over sar 350 00'),
    }),
  );
}

export function addWidgetinProductDetailPage(settings: AnyRecord = {}): void {
  addFilter('product-detail-page-variation-title', 'product-variationtitle', sizeTitle);
  editPage('productDetail', 'recently-viewed-plugin-sub', (page) => addDeliveryDate(page, settings));
}

/** Sizes in three systems, and a day of delivery on the product page. */
export const grennickPlugin: PluginDefinition = {
  id: 'grennick-502648',
  name: 'Grennick-502648',
  activate: ({settings}) => addWidgetinProductDetailPage(settings),
};
