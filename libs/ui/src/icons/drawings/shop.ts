import IconBasket from '@tabler/icons-react-native/IconBasket';
import IconBuildingStore from '@tabler/icons-react-native/IconBuildingStore';
import IconCashMoveBack from '@tabler/icons-react-native/IconCashMoveBack';
import IconCreditCard from '@tabler/icons-react-native/IconCreditCard';
import IconCreditCardRefund from '@tabler/icons-react-native/IconCreditCardRefund';
import IconCurrency from '@tabler/icons-react-native/IconCurrency';
import IconCurrentLocation from '@tabler/icons-react-native/IconCurrentLocation';
import IconGift from '@tabler/icons-react-native/IconGift';
import IconMapPin from '@tabler/icons-react-native/IconMapPin';
import IconMapPinFilled from '@tabler/icons-react-native/IconMapPinFilled';
import IconMapPins from '@tabler/icons-react-native/IconMapPins';
import IconPackage from '@tabler/icons-react-native/IconPackage';
import IconPackageExport from '@tabler/icons-react-native/IconPackageExport';
import IconScooter from '@tabler/icons-react-native/IconScooter';
import IconShoppingCart from '@tabler/icons-react-native/IconShoppingCart';
import IconTruck from '@tabler/icons-react-native/IconTruck';
import IconTruckDelivery from '@tabler/icons-react-native/IconTruckDelivery';
import IconWallet from '@tabler/icons-react-native/IconWallet';
import type { Drawings } from '../drawing';
import { filled, line, solid } from '../family';

export const drawings: Drawings<'shop'> = {
  Basket: line(IconBasket),
  ShoppingCart: line(IconShoppingCart),
  Store: line(IconBuildingStore),
  Product: line(IconPackage),
  Gift: line(IconGift),
  Delivery: line(IconTruckDelivery),
  Delivery2: line(IconPackageExport),
  LocalShipping: line(IconTruck),
  TwoWheeler: line(IconScooter),
  BankCard: line(IconCreditCard),
  BankCardRefresh: line(IconCreditCardRefund),
  Wallet: solid(IconWallet),
  WalletOutlined: line(IconWallet),
  BackToWallet: line(IconCashMoveBack),
  Toman: line(IconCurrency),
  Location: line(IconMapPins),
  MapMarker: filled(IconMapPinFilled, IconMapPin),
  MapMarkerOutlined: line(IconMapPin),
  MyLocation: line(IconCurrentLocation),
};
