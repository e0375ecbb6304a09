// Other programs import the shared components from this file. Don't import it in the app: it would load all of them at
// once.

export { ChatFooter } from '@mirvela/chat/src/composer/ChatFooter';
export { ChatInput, MAX_UPLOAD_FILES } from '@mirvela/chat/src/composer/ChatInput';
export { ChatOptionsBottomSheet } from '@mirvela/chat/src/composer/ChatOptionsBottomSheet';
export { createUploadIdentifier } from '@mirvela/chat/src/composer/createUploadItem';
export {
  UploadContext,
  UploadContextProvider,
  useUploadContext,
} from '@mirvela/chat/src/composer/UploadContext';
export { FileItem } from '@mirvela/chat/src/files/FileItem';
export { ImageItem } from '@mirvela/chat/src/files/ImageItem';
export { ImagePreviewProvider } from '@mirvela/chat/src/files/ImagePreviewProvider';
export { useFileUploadDownload } from '@mirvela/chat/src/files/useFileUploadDownload';
export { VoiceItem } from '@mirvela/chat/src/files/VoiceItem';
export { ChatIntro } from '@mirvela/chat/src/intro/ChatIntro';
export { CallItem } from '@mirvela/chat/src/items/CallItem';
export {
  getChatItemKey,
  getChatItemType,
  REPLYABLE_TYPES,
  toReplySource,
  toReplyTarget,
} from '@mirvela/chat/src/items/chatItems';
export { DateItem } from '@mirvela/chat/src/items/DateItem';
export { DownloadNoticeItem } from '@mirvela/chat/src/items/DownloadNoticeItem';
export { MessageItem } from '@mirvela/chat/src/items/MessageItem';
export { QuotedMessage } from '@mirvela/chat/src/items/QuotedMessage';
export { ReplyBanner } from '@mirvela/chat/src/items/ReplyBanner';
export { SwipeToReply } from '@mirvela/chat/src/swipe/SwipeToReply';
export { dataURItoBlob } from '@mirvela/core/src/device/dataUri';
export { saveFile } from '@mirvela/core/src/device/saveFile';
export { sharedTranslations as fa } from '@mirvela/i18n/src/fa/app';
export { SurveyDoctorHeaderComponent } from '@mirvela/survey/src/SurveyDoctorHeaderComponent';
export { SurveyModal } from '@mirvela/survey/src/SurveyModal';
export { AdaptiveText } from '@mirvela/ui/src/media/AdaptiveText';
export { TagsScroller } from '@mirvela/ui/src/sections/TagsScroller';
export { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
export { FilterBottomSheet } from '@mirvela/ui/src/sheets/FilterBottomSheet';
export { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
export { SortBottomSheet } from '@mirvela/ui/src/sheets/SortBottomSheet';
export { SortFilterBar } from '@mirvela/ui/src/sheets/SortFilterBar';
export { Rating } from '@mirvela/ui/src/values/Rating';
export { Category } from './community/cards/Category';
export { PostCard } from './community/cards/PostCard';
export { PostDetail } from './community/question/PostDetail';
export { flattenCategoryParentsTree } from './shop/lists/breadcrumb';
export { MobileBreadcrumb } from './shop/lists/MobileBreadcrumb';
export { PlpSubCategoryItem } from './shop/lists/PlpSubCategoryItem';
export { ProductsPlpSubCategories } from './shop/lists/ProductsPlpSubCategories';
export { SharedOriginalBadge as OriginalBadge } from './shop/product/OriginalBadge';
export { ProductSeller } from './shop/product/ProductSeller';
export { HtmlText } from './shop/richText/HtmlText';
export { RichTextRenderer } from './shop/richText/RichTextRenderer';
export { BaseFilterPopup } from './telehealth/filters/BaseFilterPopup';
export { FilterBarComponent, PLPSortFilterBar } from './telehealth/filters/PLPSortFilterBar';
export { PlpFiltersModal } from './telehealth/filters/PlpFiltersModal';
export {
  SortFilterContext,
  SortFilterContextProvider,
  usePlpFilterSortContext,
} from './telehealth/filters/SortFilterContext';
export { SortFilterPopup } from './telehealth/filters/SortFilterPopup';
export { DoctorCategoryCard } from './telehealth/home/DoctorCategoryCard';
export { TagChips } from './telehealth/home/TagChips';
export { TransactionBottomSheet } from './telehealth/wallets/TransactionBottomSheet';
export { TransactionItem } from './telehealth/wallets/TransactionItem';
export { Wallet } from './telehealth/wallets/Wallet';
