import { Button } from '@mirvela/ui/src/basics/Button';
import type { IconName } from '@mirvela/ui/src/icons/names';

type Props = { icon: IconName; label: string; loading?: boolean; onPress: () => void };

/** The button of a delivery section in which the user hasn't selected anything yet. */
export const SelectDeliveryOptionButton = ({ icon, ...buttonProps }: Props) => (
  <Button type="outlined" leftIcon={!buttonProps.loading && { name: icon, size: 20 }} {...buttonProps} />
);
