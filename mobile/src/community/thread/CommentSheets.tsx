import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { createContext, type ReactNode, type RefObject, useContext, useMemo, useRef, useState } from 'react';
import { CommentOptionsBottomSheet } from './CommentOptionsBottomSheet';
import { EmojiBottomSheet, type EmojiBottomSheetHandle } from './EmojiBottomSheet';
import { ReportCommentBottomSheet } from './ReportCommentBottomSheet';

type SheetActions = {
  openReactionSheet: (comment: Pick<CommunityCommentItem, 'id' | 'selectedReactions'>) => void;
  openOptionsSheet: (comment: Pick<CommunityCommentItem, 'id'>) => void;
};

const CommentSheetsContext = createContext<SheetActions | undefined>(undefined);

/** Returns the functions that open the sheets of the surrounding `CommentSheets`. */
export const useCommentSheets = () => useContext(CommentSheetsContext);

export type EmojiBottomSheetRef = RefObject<EmojiBottomSheetHandle | null>;
type Props = {
  /** The `EmojiBottomSheet` of the screen. Without it, this component renders its own. */
  emojiBottomSheetRef?: EmojiBottomSheetRef;
  children: ReactNode;
};

/** Renders the reaction, options and report sheets once for all comments of a screen, not once per comment. */
export function CommentSheets({ emojiBottomSheetRef, children }: Props) {
  const ownEmojiSheet = useRef<EmojiBottomSheetHandle>(null);
  const emojiSheet = emojiBottomSheetRef ?? ownEmojiSheet;
  const optionsSheet = useRef<BottomSheetHandle>(null);
  const reportSheet = useRef<BottomSheetHandle>(null);
  const [commentId, setCommentId] = useState(0);
  // A new object would re-render all comments each time a sheet opens.
  const sheetActions = useMemo<SheetActions>(
    () => ({
      openReactionSheet: ({ id, selectedReactions = [] }) => emojiSheet.current?.open(id, selectedReactions),
      openOptionsSheet({ id }) {
        setCommentId(id);
        optionsSheet.current?.present();
      },
    }),
    [emojiSheet],
  );

  function openReportSheet() {
    Analytics.logEvent(AnalyticsEvents.CommunitySelectReportComment);
    optionsSheet.current?.dismiss();
    reportSheet.current?.present();
  }

  return (
    <CommentSheetsContext.Provider value={sheetActions}>
      {children}
      {!emojiBottomSheetRef && <EmojiBottomSheet ref={ownEmojiSheet} />}
      <CommentOptionsBottomSheet ref={optionsSheet} onReportPress={openReportSheet} />
      <ReportCommentBottomSheet key={commentId} ref={reportSheet} commentId={commentId} />
    </CommentSheetsContext.Provider>
  );
}

/** Renders sheets for a single comment if there is no `CommentSheets` around it, as in other programs. */
export const EnsureCommentSheets = (props: Props) =>
  useCommentSheets() ? props.children : <CommentSheets {...props} />;
