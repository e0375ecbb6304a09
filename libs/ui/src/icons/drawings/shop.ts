import IconBasket from '@tabler/icons-react-native/IconBasket';
import IconBuildingStore from '@tabler/icons-react-native/IconBuildingStore';
import IconCreditCard from '@tabler/icons-react-native/IconCreditCard';
import IconCreditCardRefund from '@tabler/icons-react-native/IconCreditCardRefund';
import IconCurrentLocation from '@tabler/icons-react-native/IconCurrentLocation';
import IconGift from '@tabler/icons-react-native/IconGift';
import IconMapPin from '@tabler/icons-react-native/IconMapPin';
import IconMapPinFilled from '@tabler/icons-react-native/IconMapPinFilled';
import IconMoped from '@tabler/icons-react-native/IconMoped';
import IconPackage from '@tabler/icons-react-native/IconPackage';
import IconPackageExport from '@tabler/icons-react-native/IconPackageExport';
import IconShoppingCart from '@tabler/icons-react-native/IconShoppingCart';
import IconTruck from '@tabler/icons-react-native/IconTruck';
import IconTruckDelivery from '@tabler/icons-react-native/IconTruckDelivery';
import IconWallet from '@tabler/icons-react-native/IconWallet';
import { createCutoutIcon, createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { createOutlineIcon, createSolidOrOutlineIcon } from '../tablerIcons';

export const drawings: IconSet<'shop'> = {
  Basket: createOutlineIcon(IconBasket),
  ShoppingCart: createOutlineIcon(IconShoppingCart),
  Store: createOutlineIcon(IconBuildingStore),
  Product: createOutlineIcon(IconPackage),
  Gift: createOutlineIcon(IconGift),
  Delivery: createOutlineIcon(IconTruckDelivery),
  Delivery2: createOutlineIcon(IconPackageExport),
  LocalShipping: createOutlineIcon(IconTruck),
  TwoWheeler: createOutlineIcon(IconMoped),
  BankCard: createOutlineIcon(IconCreditCard),
  BankCardRefresh: createOutlineIcon(IconCreditCardRefund),
  Wallet: createCutoutIcon(
    'M6 3h10a2 2 0 0 1 2 2v2h.5a2 2 0 0 1 2 2v2.5H16a3.5 3.5 0 0 0 0 7h4.5V19a2 2 0 0 1-2 2H6a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3zM6 5a1 1 0 0 0 0 2h10V5zM16 13.5h5.5v3H16a1.5 1.5 0 0 1 0-3z',
    createOutlineIcon(IconWallet),
  ),
  WalletOutlined: createOutlineIcon(IconWallet),
  BackToWallet: createIcon(
    'M19 8H6a2 2 0 0 1 0-4h10a1 1 0 0 1 1 1v3M4 6v12a2 2 0 0 0 2 2h4M19 8a1 1 0 0 1 1 1v3M21.5 17.5H14M16.5 15L14 17.5l2.5 2.5',
  ),
  MapMarker: createSolidOrOutlineIcon(IconMapPinFilled, IconMapPin),
  MapMarkerOutlined: createOutlineIcon(IconMapPin),
  MyLocation: createOutlineIcon(IconCurrentLocation),
};
