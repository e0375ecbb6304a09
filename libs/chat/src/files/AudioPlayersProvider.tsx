import { AudioController, PlayStatus } from '@mirvela/core/src/device/AudioController';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

const PlayersContext = createContext<Map<string, AudioController> | undefined>(undefined);

/** Keeps what she hears while its row is out of sight. It ends with the chat. */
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

/** The player of a file. A row that comes back finds the one that it has left playing, or in the middle. */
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
