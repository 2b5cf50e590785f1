export interface BackHandler {
  onBackButtonPressed(): void;
}

export interface NetworkListener {
  onOffline?(): void;
  onOnline?(): void;
}

function remove<T>(list: T[], entry: T): boolean {
  const at = list.lastIndexOf(entry);
  if (at >= 0) list.splice(at, 1);
  return at >= 0;
}

/**
 * Who gets the back key and hears of the network. The events themselves are handled in
 * `shellEvents.ts`: this file knows no screen and no dialog, so that those can use it.
 */
class ShellEventManager {
  /** Dialogs and pop-ins: the newest one gets the next press, once. */
  private readonly oneShotBackHandlers: BackHandler[] = [];
  /** Screens: the newest one gets every press until it leaves. */
  private readonly backHandlers: BackHandler[] = [];
  private readonly networkListeners: NetworkListener[] = [];

  isOnline = true;
  /** Another app is in front, or the page is being left. */
  isPaused = false;

  pushOneShotBackHandler(handler: BackHandler): void {
    this.oneShotBackHandlers.push(handler);
  }

  removeOneShotBackHandler(handler: BackHandler): boolean {
    return remove(this.oneShotBackHandlers, handler);
  }

  addBackHandler(handler: BackHandler): void {
    this.backHandlers.push(handler);
  }

  removeBackHandler(handler: BackHandler): boolean {
    return remove(this.backHandlers, handler);
  }

  addNetworkListener(listener: NetworkListener): void {
    this.networkListeners.push(listener);
  }

  removeNetworkListener(listener: NetworkListener): boolean {
    return remove(this.networkListeners, listener);
  }

  /** Gives the handler whose turn it is; dialogs come before screens. */
  takeBackHandler(): BackHandler | undefined {
    return this.oneShotBackHandlers.pop() ?? this.backHandlers.at(-1);
  }

  /** The first listener that fails ends the round: those after it may rely on it. */
  setOnline(isOnline: boolean): void {
    this.isOnline = isOnline;
    try {
      for (const listener of [...this.networkListeners]) {
        if (isOnline) listener.onOnline?.();
        else listener.onOffline?.();
      }
    } catch (error) {
      console.error(error);
    }
  }
}

export const MyShellEventManager = new ShellEventManager();
