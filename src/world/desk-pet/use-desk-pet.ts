import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import { auth, useAuth } from '@/core/auth';
import { onAgentCreated, onAgentDeleted, onAgentUpdated } from '@/core/events';
import { desktopPetWidget } from '@/platform/desktop-pet-widget';
import { showAlert, useScreenInFront } from '@/ui';
import {
  createDeskPet,
  type DeskPet,
  greet,
  loadAgents,
  meetUser,
  type PetState,
  selectedAgent,
  show,
} from './desk-pet';

const createPet = () =>
  createDeskPet({
    account: auth.getState,
    server: api,
    widget: desktopPetWidget,
    alert: (title) => showAlert(title),
  });

/** The companion on the phone's home screen, kept in step with the one that is chosen here. */
export function useDeskPet(): DeskPet {
  const [pet] = useState(createPet);
  const { token, userId } = useAuth();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user has other companions
  useEffect(() => {
    meetUser(pet);
  }, [pet, userId]);

  const inFront = useScreenInFront();
  useEffect(() => {
    const { loaded, agents } = pet.state.getState();
    if (inFront && loaded && agents.length === 0) loadAgents(pet); // the network may be back
  }, [pet, inFront]);

  useEffect(() => {
    const ends = [onAgentCreated, onAgentUpdated, onAgentDeleted].map((on) =>
      on(() => void loadAgents(pet)),
    );
    return () => {
      for (const end of ends) end();
    };
  }, [pet]);

  const agent = usePetState(pet, selectedAgent);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the widget is told who is signed in
  useEffect(() => {
    if (!agent) return;
    show(pet, agent);
    greet(pet, agent);
  }, [pet, agent, token, userId]);

  return pet;
}

export const usePetState = <Value>({ state }: DeskPet, pick: (state: PetState) => Value) =>
  useStore(state, pick);
