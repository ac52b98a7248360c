export interface CozyRoomLaunch {
  h5Url: string;
  launchCode: string;
}

export interface CozyRoomStatuses {
  statuses: Record<string, string>; // by companion id
}
