import { WebSocket } from 'ws';

/** Asks a sample server in tests, as an app does. */
export class SampleClient {
  token = '';

  constructor(
    readonly address: string,
    readonly deviceId = 'test-1',
    readonly deviceName = 'Test',
  ) {}

  /** `call` is the method and the path: "GET /Users/Me". */
  ask(call: string, body?: unknown): Promise<Response> {
    const name = encodeURIComponent(this.deviceName);
    const device = `Client="Quorvin", Device="${name}", DeviceId="${this.deviceId}", Version="1.0.0"`;
    const [method, path] = call.split(' ');
    return fetch(this.address + path, {
      method,
      headers: { authorization: `MediaBrowser ${device}, Token="${this.token}"`, 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
  }

  async signIn(name = 'anna', password = 'sample'): Promise<void> {
    const answer = await this.ask('POST /Users/AuthenticateByName', { Username: name, Pw: password });
    this.token = ((await answer.json()) as { AccessToken: string }).AccessToken;
  }

  openSocket(): WebSocket {
    return new WebSocket(`${this.address}/socket?ApiKey=${this.token}&deviceId=${this.deviceId}`);
  }
}
