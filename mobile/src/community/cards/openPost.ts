/*
 * Opens a question's screen by id, or returns that screen's URL.
 */
import { getScreenUrl, pushTo } from '@mirvela/navigation';

export const openPost = (questionId: number) => pushTo('CommunityPost', { questionId });
export const getPostUrl = (questionId: number) => getScreenUrl('CommunityPost', { questionId });
