/*
 * Writes the garment's default design to the page state, and offers the web form whose fields then
 * take the place of those defaults.
 */
import {useEffect, useState} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {defaultDesign, garmentOf, getBookingUrl} from './fields';
import {FormBar, keepFields} from './form-bar';

export function CustomizeOrder({attributes, blockData}: BlockViewProps) {
  const page = usePageStateApi();
  const [isOpen, setIsOpen] = useState(false);
  const {global_meta_custom_attributes: design, vendor, productType} = garmentOf(attributes.blockItem) ?? {};
  const text = design?.value;
  // Depends on plain values and not on the garment object, so a render with an equal garment does
  // not write the defaults over what the form has posted.
  useEffect(() => {
    const fields = defaultDesign(text, {vendor, productType});
    if (fields) keepFields(page, fields);
  }, [page, text, vendor, productType]);
  const uri = getBookingUrl('customiser', garmentOf(blockData) ?? {});
  return <FormBar title="Customise your order" button="Customise" uri={uri} isOpen={isOpen} setIsOpen={setIsOpen} />;
}
