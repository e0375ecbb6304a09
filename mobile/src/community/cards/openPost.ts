import { pushTo } from '@mirvela/navigation';

export const openPost = (questionId: number) => pushTo('CommunityPost', { questionId });
