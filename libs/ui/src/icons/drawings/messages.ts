import IconArrowBackUp from '@tabler/icons-react-native/IconArrowBackUp';
import IconCamera from '@tabler/icons-react-native/IconCamera';
import IconDeviceMobile from '@tabler/icons-react-native/IconDeviceMobile';
import IconFile from '@tabler/icons-react-native/IconFile';
import IconFileCheck from '@tabler/icons-react-native/IconFileCheck';
import IconFileText from '@tabler/icons-react-native/IconFileText';
import IconFileTypePdf from '@tabler/icons-react-native/IconFileTypePdf';
import IconMail from '@tabler/icons-react-native/IconMail';
import IconMessage from '@tabler/icons-react-native/IconMessage';
import IconMessageCircle from '@tabler/icons-react-native/IconMessageCircle';
import IconMessageDots from '@tabler/icons-react-native/IconMessageDots';
import IconMessageFilled from '@tabler/icons-react-native/IconMessageFilled';
import IconMessageQuestion from '@tabler/icons-react-native/IconMessageQuestion';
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
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { createOutlineIcon, createOutlineIconWithFill, createSolidOrOutlineIcon } from '../tablerIcons';

export const drawings: IconSet<'messages'> = {
  Chat: createOutlineIcon(IconMessageCircle),
  Comment: createOutlineIcon(IconMessage),
  CommentFilled: createSolidOrOutlineIcon(IconMessageFilled, IconMessage),
  MessageBubble: createOutlineIcon(IconMessageDots),
  Reply: createOutlineIcon(IconArrowBackUp),
  Reaction: createOutlineIcon(IconMoodPlus),
  Send: createOutlineIcon(IconSend),
  Send1: createOutlineIcon(IconSend2),
  SendLeft: createIcon('M3 12l17.5-8L17 12l3.5 8zM17 12H9'),
  SendComment: createOutlineIcon(IconMessageUp),
  Attachment: createOutlineIcon(IconPaperclip),
  Camera: createOutlineIcon(IconCamera),
  Image: createOutlineIcon(IconPhoto),
  Voice: createOutlineIcon(IconMicrophone),
  Play: createOutlineIconWithFill(IconPlayerPlay),
  Pause: createOutlineIconWithFill(IconPlayerPause),
  Call: createOutlineIcon(IconPhone),
  CallFilled: createSolidOrOutlineIcon(IconPhoneFilled, IconPhone),
  CallReceive: createOutlineIcon(IconPhoneIncoming),
  PhoneCallHelp: createOutlineIcon(IconPhoneCalling),
  PhoneCallMissCall: createOutlineIcon(IconPhoneX),
  Mail: createOutlineIcon(IconMail),
  MobilePhone: createOutlineIcon(IconDeviceMobile),
  Document: createOutlineIcon(IconFile),
  DocumentCheck: createOutlineIcon(IconFileCheck),
  DocumentPaper3Lines: createOutlineIcon(IconFileText),
  PdfIcon24Dp: createOutlineIcon(IconFileTypePdf),
  Feedback: createOutlineIcon(IconMessageQuestion),
};
