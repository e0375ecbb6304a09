import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { createContext, type ReactNode, useContext, useRef, useState } from 'react';
import { CommentOptionsBottomSheet } from './CommentOptionsBottomSheet';
import { EmojiBottomSheet, type EmojiBottomSheetHandle } from './EmojiBottomSheet';
import { ReportCommentBottomSheet } from './ReportCommentBottomSheet';

type Sheets = {
  openEmojis: (comment: CommunityCommentItem) => void;
  openOptions: (comment: CommunityCommentItem) => void;
};

const SheetsContext = createContext<Sheets>({ openEmojis() {}, openOptions() {} });

/** What the comments of a screen open. */
export const useCommentSheets = () => useContext(SheetsContext);

/** The sheets that all comments of a screen share: to react, and to report. */
export function CommentSheets({ children }: { children: ReactNode }) {
  const emojis = useRef<EmojiBottomSheetHandle>(null);
  const options = useRef<BottomSheetHandle>(null);
  const report = useRef<BottomSheetHandle>(null);
  const [commentId, setCommentId] = useState(0);
  const [sheets] = useState<Sheets>(() => ({
    openEmojis: ({ id, selectedReactions }) => emojis.current?.open(id, selectedReactions),
    openOptions({ id }) {
      Analytics.logEvent(AnalyticsEvents.CommunitySelectMoreOptionsButton);
      setCommentId(id);
      options.current?.present();
    },
  }));

  function openReport() {
    Analytics.logEvent(AnalyticsEvents.CommunitySelectReportComment);
    options.current?.dismiss();
    report.current?.present();
  }

  return (
    <SheetsContext.Provider value={sheets}>
      {children}
      <EmojiBottomSheet ref={emojis} />
      <CommentOptionsBottomSheet ref={options} onReportPress={openReport} />
      <ReportCommentBottomSheet key={commentId} ref={report} commentId={commentId} />
    </SheetsContext.Provider>
  );
}
