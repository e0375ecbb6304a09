import IconArrowBackUp from '@tabler/icons-react-native/IconArrowBackUp';
import IconCamera from '@tabler/icons-react-native/IconCamera';
import IconDeviceMobile from '@tabler/icons-react-native/IconDeviceMobile';
import IconDeviceMobileMessage from '@tabler/icons-react-native/IconDeviceMobileMessage';
import IconFile from '@tabler/icons-react-native/IconFile';
import IconFileCheck from '@tabler/icons-react-native/IconFileCheck';
import IconFileText from '@tabler/icons-react-native/IconFileText';
import IconFileTypePdf from '@tabler/icons-react-native/IconFileTypePdf';
import IconMail from '@tabler/icons-react-native/IconMail';
import IconMessage from '@tabler/icons-react-native/IconMessage';
import IconMessage2 from '@tabler/icons-react-native/IconMessage2';
import IconMessageCircle from '@tabler/icons-react-native/IconMessageCircle';
import IconMessageDots from '@tabler/icons-react-native/IconMessageDots';
import IconMessageFilled from '@tabler/icons-react-native/IconMessageFilled';
import IconMessageForward from '@tabler/icons-react-native/IconMessageForward';
import IconMessageShare from '@tabler/icons-react-native/IconMessageShare';
import IconMessageStar from '@tabler/icons-react-native/IconMessageStar';
import IconMessages from '@tabler/icons-react-native/IconMessages';
import IconMessageUp from '@tabler/icons-react-native/IconMessageUp';
import IconMicrophone from '@tabler/icons-react-native/IconMicrophone';
import IconMoodPlus from '@tabler/icons-react-native/IconMoodPlus';
import IconPaperclip from '@tabler/icons-react-native/IconPaperclip';
import IconPhone from '@tabler/icons-react-native/IconPhone';
import IconPhoneCalling from '@tabler/icons-react-native/IconPhoneCalling';
import IconPhoneFilled from '@tabler/icons-react-native/IconPhoneFilled';
import IconPhoneIncoming from '@tabler/icons-react-native/IconPhoneIncoming';
import IconPhoneX from '@tabler/icons-react-native/IconPhoneX';
import IconPhoto from '@tabler/icons-react-native/IconPhoto';
import IconPlayerPause from '@tabler/icons-react-native/IconPlayerPause';
import IconPlayerPlay from '@tabler/icons-react-native/IconPlayerPlay';
import IconSend from '@tabler/icons-react-native/IconSend';
import IconSend2 from '@tabler/icons-react-native/IconSend2';
import type { Drawings } from '../drawing';
import { filled, line, solid } from '../family';

export const drawings: Drawings<'messages'> = {
  Chat: line(IconMessageCircle),
  Comment: line(IconMessage),
  CommentFilled: filled(IconMessageFilled, IconMessage),
  Message: line(IconMessage2),
  MessageBubble: line(IconMessageDots),
  MessagesBubble: line(IconMessages),
  Reply: line(IconArrowBackUp),
  Reaction: line(IconMoodPlus),
  Send: line(IconSend),
  Send1: line(IconSend2),
  SendComment: line(IconMessageUp),
  SendComment1: line(IconMessageShare),
  SendLeft: line(IconMessageForward),
  Attachment: line(IconPaperclip),
  Camera: line(IconCamera),
  Image: line(IconPhoto),
  Voice: line(IconMicrophone),
  Play: solid(IconPlayerPlay),
  Pause: solid(IconPlayerPause),
  Call: line(IconPhone),
  CallFilled: filled(IconPhoneFilled, IconPhone),
  CallReceive: line(IconPhoneIncoming),
  PhoneCallHelp: line(IconPhoneCalling),
  PhoneCallMissCall: line(IconPhoneX),
  Mail: line(IconMail),
  MobilePhone: line(IconDeviceMobile),
  SmartPhone: line(IconDeviceMobileMessage),
  Document: line(IconFile),
  DocumentCheck: line(IconFileCheck),
  DocumentPaper3Lines: line(IconFileText),
  PdfIcon24Dp: line(IconFileTypePdf),
  Feedback: line(IconMessageStar),
};
