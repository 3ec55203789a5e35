import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** Messages that a server pushes over a WebSocket. */
@Injectable({ providedIn: 'root' })
export class LiveMessages {
  /**
   * Connects on subscribe and disconnects on unsubscribe. Completes when the server closes; errors when the
   * connection fails.
   */
  from(url: string): Observable<string> {
    return new Observable((subscriber) => {
      const socket = new WebSocket(url);
      socket.onmessage = ({ data }) => subscriber.next(String(data));
      socket.onerror = () => subscriber.error(new Error('The live connection failed'));
      socket.onclose = () => subscriber.complete();
      return () => {
        // Closing a socket that still connects counts as an error, so that one is closed as soon as it is open.
        if (socket.readyState === WebSocket.CONNECTING) socket.onopen = () => socket.close();
        else socket.close();
      };
    });
  }
}
