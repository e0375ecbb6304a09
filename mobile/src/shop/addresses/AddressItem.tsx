/*
 * Shows one saved address as a card and runs the editing and deleting of it. The menu icon
 * presents an options sheet. From there, editing closes the sheet and opens the address form after
 * a delay, while deleting first presents a confirmation sheet whose button starts the mutation.
 * Refs control both sheets, so opening or closing them needs no state here. The card doesn't
 * decide whether it is selected: it reports a press and waits for a new `selected` value.
 */
import { joinTexts, showToast } from '@mirvela/core';
import { type ShopAddress, useDeleteAddressMutation } from '@mirvela/data/src/shop/addresses';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES, useIsScreenFocused } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Radio } from '@mirvela/ui/src/choice/Radio';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

/** The address form opens after this delay, so that the options sheet and the address list can close first. */
const FORM_OPENING_DELAY_MS = 500;

/** Closes the menu with the options to edit or delete the address. */
export type AddressMenuHandle = { close: () => void };

/**
 * The fields of the address are props themselves, so a parent spreads the address into the card.
 * Whatever isn't a prop of the card is collected again as `address` and handed to `onChange`.
 */
type Props = ShopAddress & {
  ref?: Ref<AddressMenuHandle>;
  selectable?: boolean;
  selected?: boolean;
  /** Called when the user selects this address. */
  onChange?: (address: ShopAddress) => void;
  /**
   * Called as soon as the edit option is pressed, before the form opens. The address list modal
   * uses it to hide itself.
   */
  onEditPressed?: () => void;
};

/** An address card with a menu to edit or delete the address. With `selectable`, the card is also a radio button. */
export function AddressItem({
  ref,
  selectable = false,
  selected = false,
  onChange: onSelect,
  onEditPressed,
  ...address
}: Props) {
  const { id, fullAddress, city, postalCode, firstName, lastName, phone } = address;
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.ADDRESS.ADDRESS_ITEM' });
  const styles = getStyles(useTheme().tokens);
  // This is a function, not a value, so that the delayed callback below can ask for the focus at
  // the moment it runs.
  const isScreenFocused = useIsScreenFocused();
  const optionsSheet = useRef<BottomSheetHandle>(null);
  const confirmSheet = useRef<BottomSheetHandle>(null);
  // The empty dependency list is enough, because the sheet's ref is read only when `close` is
  // called.
  useImperativeHandle(ref, () => ({ close: () => optionsSheet.current?.dismiss() }), []);

  const deleteMutation = useDeleteAddressMutation(() =>
    showToast({ text: t('CONFIRM_BOTTOM_SHEET.TOAST.DELETED'), duration: 2000 }),
  );
  const deleteAddress = () =>
    deleteMutation.mutate(
      { id },
      {
        // Runs after a failed request as well as after a successful one, so both sheets close
        // either way.
        onSettled() {
          confirmSheet.current?.dismiss();
          optionsSheet.current?.dismiss();
        },
      },
    );
  const openAddressForm = () => {
    onEditPressed?.();
    optionsSheet.current?.dismiss();
    // The timer keeps running if the user leaves the screen. If they go back after 200 ms, for
    // example, the focus check at 500 ms fails and the form doesn't open over the other screen.
    setTimeout(() => {
      if (isScreenFocused()) goTo(PAGES.ADDRESS_DETAIL.COMPONENT, { id: String(id) });
    }, FORM_OPENING_DELAY_MS);
  };

  // Shared by the selectable and the plain card. The postal code is left out for Tehran, even if
  // one is saved, as it is optional there.
  const content = (
    <>
      <View style={styles.firstLine}>
        {selectable && <Radio selected={selected} />}
        <Text style={styles.fullAddress}>{fullAddress}</Text>
      </View>
      {city !== t('TEHRAN_CITY') && <Row icon="Message" label={t('POSTAL_CODE')} value={postalCode} />}
      <Row icon="Profile" label={t('NAME')} value={joinTexts(firstName, lastName)} />
      <Row icon="SmartPhone" label={t('PHONE')} value={phone} />
    </>
  );

  // The menu icon and the sheets stand beside the pressable content, not inside it, so that
  // opening the menu doesn't also select the address.
  return (
    <View style={[styles.card, selected && styles.selected]}>
      {selectable ? (
        <Press
          role="radio"
          aria-checked={selected}
          style={styles.content}
          onPress={() => onSelect?.(address)}
        >
          {content}
        </Press>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      <Icon
        name="MoreVert"
        size={20}
        aria-label={t('BOTTOM_SHEET.TITLE')}
        containerStyle={styles.moreButton}
        onPress={() => optionsSheet.current?.present()}
      />
      <OptionsBottomSheet
        ref={optionsSheet}
        title={t('BOTTOM_SHEET.TITLE')}
        options={[
          { text: t('BOTTOM_SHEET.OPTIONS.EDIT'), icon: 'EditNote', onPress: openAddressForm },
          {
            text: t('BOTTOM_SHEET.OPTIONS.DELETE'),
            icon: 'Delete',
            danger: true,
            onPress: () => confirmSheet.current?.present(),
          },
        ]}
      />
      <ConfirmBottomSheet
        ref={confirmSheet}
        title={t('CONFIRM_BOTTOM_SHEET.TITLE')}
        description={t('CONFIRM_BOTTOM_SHEET.DESCRIPTION')}
        confirm={{ action: deleteAddress, loading: deleteMutation.isLoading }}
      />
    </View>
  );
}

function Row({ icon, label, value }: { icon: IconProps['name']; label: string; value?: string }) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // Optional values that are missing or empty leave no line behind. This return must stay below
  // the hooks, which React needs to run in the same order on every render.
  if (!value) return null;
  return (
    <View style={styles.row}>
      <Icon noFill name={icon} size={16} color={tokens.TEXT.REGULAR} />
      <Text style={styles.rowText}>{`${label}: ${value}`}</Text>
    </View>
  );
}

const getStyles = themed(({ BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row-reverse',
      alignItems: 'flex-start',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: BORDER.LIGHTER,
    },
    selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    content: { flex: 1, gap: 8, padding: 12, borderRadius: 8 },
    firstLine: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, marginBottom: 4 },
    fullAddress: { flex: 1, minWidth: 0, fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 24 },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6 },
    rowText: { flexShrink: 1, minWidth: 0, color: TEXT.REGULAR, fontSize: 12 },
    moreButton: { marginTop: 14, marginLeft: 10 },
  }),
);
