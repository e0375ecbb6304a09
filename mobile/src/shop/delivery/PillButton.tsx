/*
 * An outlined button with an icon on the left, which is left out while `loading` is true.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import type { IconName } from '@mirvela/ui/src/icons/names';

type Props = { icon: IconName; label: string; loading?: boolean; onPress: () => void };

/** What is still to be chosen. */
export const PillButton = ({ icon, ...button }: Props) => (
  <Button type="outlined" leftIcon={!button.loading && { name: icon, size: 20 }} {...button} />
);
