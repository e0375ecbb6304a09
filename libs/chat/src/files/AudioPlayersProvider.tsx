import { AudioController, PlayStatus } from '@mirvela/core/src/device/AudioController';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

const PlayersContext = createContext<Map<string, AudioController> | undefined>(undefined);

/**
 * Stores the audio players of a chat. A voice message continues to play when its row is scrolled out of view and
 * unmounts. All players stop when the user leaves the chat.
 */
export function AudioPlayersProvider({ children }: { children: ReactNode }) {
  const [players] = useState(() => new Map<string, AudioController>());
  useEffect(
    () => () => {
      for (const audio of players.values()) audio.release();
    },
    [players],
  );
  return <PlayersContext value={players}>{children}</PlayersContext>;
}

/**
 * Returns the audio player of a file. If the row was unmounted while its file was playing or paused, it gets the same
 * player again.
 */
export function useAudioPlayer(id: string) {
  const players = useContext(PlayersContext);
  const [audio] = useState(() => players?.get(id) ?? new AudioController());
  useEffect(() => {
    players?.set(id, audio);
    return () => {
      const { playState, playTime } = audio.playback;
      const wasStarted = playState !== PlayStatus.Stopped || playTime > 0;
      if (players && wasStarted) return;
      players?.delete(id);
      audio.release();
    };
  }, [players, id, audio]);
  return audio;
}
