/*
 * Holds the tables of `./enumerations` against the schema that hydrogen-react publishes: a
 * missing, surplus or reordered value fails.
 */
import introspection from '@shopify/hydrogen-react/storefront.schema.json';
import {expect, test} from 'vitest';
import * as tables from './enumerations';

test('every enumeration of the published schema is there, value by value', () => {
  const published = introspection.__schema.types.filter(({kind, name}) => kind === 'ENUM' && !name.startsWith('__'));
  const values = published.map(({name, enumValues}) => [name, enumValues?.map((value) => value.name)]);
  expect(Object.fromEntries(Object.entries(tables).map(([name, table]) => [name, Object.values(table)]))).toEqual(
    Object.fromEntries(values),
  );
  // The comparison above sees only values, so the spelling of the member names is checked here,
  // with the one irregular name among them.
  expect(tables.MediaContentType).toEqual({
    ExternalVideo: 'EXTERNAL_VIDEO',
    Image: 'IMAGE',
    Model_3D: 'MODEL_3D',
    Video: 'VIDEO',
  });
  expect(tables.SubmissionErrorCode.DeliveryAddress1Invalid).toBe('DELIVERY_ADDRESS1_INVALID');
});
