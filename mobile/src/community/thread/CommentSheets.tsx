import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { createContext, type ReactNode, useContext, useRef, useState } from 'react';
import { CommentOptionsBottomSheet } from './CommentOptionsBottomSheet';
import { EmojiBottomSheet, type EmojiBottomSheetHandle } from './EmojiBottomSheet';
import { ReportCommentBottomSheet } from './ReportCommentBottomSheet';

type SheetActions = {
  openReactionSheet: (comment: CommunityCommentItem) => void;
  openOptionsSheet: (comment: CommunityCommentItem) => void;
};

const CommentSheetsContext = createContext<SheetActions>({ openReactionSheet() {}, openOptionsSheet() {} });

/** Returns the functions that open the sheets of `CommentSheets`. Without that component, they do nothing. */
export const useCommentSheets = () => useContext(CommentSheetsContext);

/** Renders the reaction, options and report sheets once for all comments of a screen, not once per comment. */
export function CommentSheets({ children }: { children: ReactNode }) {
  const emojiSheet = useRef<EmojiBottomSheetHandle>(null);
  const optionsSheet = useRef<BottomSheetHandle>(null);
  const reportSheet = useRef<BottomSheetHandle>(null);
  const [commentId, setCommentId] = useState(0);
  const [sheetActions] = useState<SheetActions>(() => ({
    openReactionSheet: ({ id, selectedReactions }) => emojiSheet.current?.open(id, selectedReactions),
    openOptionsSheet({ id }) {
      Analytics.logEvent(AnalyticsEvents.CommunitySelectMoreOptionsButton);
      setCommentId(id);
      optionsSheet.current?.present();
    },
  }));

  function openReportSheet() {
    Analytics.logEvent(AnalyticsEvents.CommunitySelectReportComment);
    optionsSheet.current?.dismiss();
    reportSheet.current?.present();
  }

  return (
    <CommentSheetsContext.Provider value={sheetActions}>
      {children}
      <EmojiBottomSheet ref={emojiSheet} />
      <CommentOptionsBottomSheet ref={optionsSheet} onReportPress={openReportSheet} />
      <ReportCommentBottomSheet key={commentId} ref={reportSheet} commentId={commentId} />
    </CommentSheetsContext.Provider>
  );
}
