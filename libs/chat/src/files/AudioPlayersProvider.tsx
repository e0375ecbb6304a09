import { AudioController, PlayStatus } from '@mirvela/core/src/device/AudioController';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

const AudioPlayersContext = createContext<Map<string, AudioController> | undefined>(undefined);

/**
 * Stores the audio players of a chat. A voice message continues to play when its row is scrolled out of view and
 * unmounts. All players stop when the user leaves the chat.
 */
export function AudioPlayersProvider({ children }: { children: ReactNode }) {
  const [players] = useState(() => new Map<string, AudioController>());
  useEffect(
    () => () => {
      for (const player of players.values()) player.release();
    },
    [players],
  );
  return <AudioPlayersContext value={players}>{children}</AudioPlayersContext>;
}

/**
 * Returns the audio player of a file. If the row was unmounted while its file was playing or paused, it gets the same
 * player again.
 */
export function useAudioPlayer(fileId: string) {
  const players = useContext(AudioPlayersContext);
  const [player] = useState(() => players?.get(fileId) ?? new AudioController());
  useEffect(() => {
    players?.set(fileId, player);
    return () => {
      const { playState, playTime } = player.playback;
      const wasStarted = playState !== PlayStatus.Stopped || playTime > 0;
      if (players && wasStarted) return;
      players?.delete(fileId);
      player.release();
    };
  }, [players, fileId, player]);
  return player;
}
