import {rescheduleDelivery} from '../../backend/orders';

async function courierOf(awb: string) {
  try {
    const {response} = await rescheduleDelivery.getNdrStatus(awb);
    const cp_id = Number.parseInt(String(response?.cp_id), 10);
    const account_code = response?.account_code;
    if (!cp_id || !account_code) throw new Error('The answer names no courier account');
    return {cp_id, account_code};
  } catch (error) {
    console.error('Error fetching NDR status:', error);
    return undefined;
  }
}

/** Asks the courier to take a parcel back to where it came from. True only when the courier has agreed. */
export async function sendParcelBack(awb: string): Promise<boolean> {
  const courier = await courierOf(awb);
  if (!courier) return false;
  try {
    const {response} = await rescheduleDelivery.rescheduleDelivery({action: 'INITIATE_RTO', waybill: awb, ...courier});
    return response?.meta?.status === 200;
  } catch (error) {
    console.error('Error canceling reschedule:', error);
    return false;
  }
}
