/*
 * Shows the address form and passes its input to useAddressForm, which receives the starting
 * values and the id and returns the submission. The fields come from one table, reduced by the
 * hidden ones.
 */
import {useAddressForm} from '#/commerce/addresses/form/use-address-form';
import type {BlockViewProps} from '#/corvana-core/types';
import {getPath} from '#/platform/values';
import {InputFormItem, leadsTo} from '../forms/form-items';
import {DarkButton, Form, filled} from '../forms/parts';
import {isHidden} from './hidden-fields';
import {RegionSelect, SectionHeading} from './region-select';

/**
 * The order here is the order on the page and of the return key. The const assertion keeps the
 * names as literal types instead of plain strings.
 */
const fields = [
  {name: 'firstName', label: 'First Name'},
  {name: 'lastName', label: 'Last Name'},
  {name: 'address1', label: 'Address'},
  {name: 'address2', label: 'Apartment, suite, etc. (optional)'},
  {name: 'city', label: 'City'},
  {name: 'zip', label: 'Zip/Postal Code', autoComplete: 'postal-code'},
  {name: 'phone', label: 'Phone', keyboardType: 'numeric'},
] as const;

/** Edits the address that the page was opened with, or creates one. */
export default function AddressForm({currentAction}: BlockViewProps) {
  // The address may sit one node deeper, so that place is tried first; with neither present, the
  // form starts empty and without an id.
  const given = getPath(currentAction, 'params.pageData.node.node') ?? getPath(currentAction, 'params.pageData.node');
  const address = (given ?? {}) as {id?: string};
  const {control, isLoading, submitAddress, setFocus} = useAddressForm({defaultValues: address, id: address.id});
  // Filtered before the fields are linked, so the return key skips hidden ones: without address2,
  // address1 leads to city.
  const shown = fields.filter(({name}) => !isHidden(name));
  return (
    <Form>
      {!isHidden('country') && <RegionSelect control={control} />}
      <SectionHeading text="Shipping Address" />
      {shown.map((field, place) => {
        // Undefined after the last shown field, which therefore gets the done key.
        const next = shown[place + 1];
        const returnKey = next ? leadsTo(setFocus, next.name) : ({returnKeyType: 'done'} as const);
        return <InputFormItem key={field.name} control={control} {...field} {...filled} {...returnKey} />;
      })}
      <DarkButton title="Save Address" onPress={submitAddress} isLoading={isLoading} />
    </Form>
  );
}
