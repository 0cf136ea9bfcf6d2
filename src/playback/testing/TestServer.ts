import { ApiError } from '../../api/http/ApiError';
import type { ApiAnswer, ApiRequest } from '../../api/http/ApiRequest';
import type { ApiClient } from '../../api/http/createApiClient';
import { BaseItemDto } from '../../api/jellyfin/models';

/** As a media server writes it. */
export type WireItem = { Id: string } & Record<string, unknown>;

/** Stands in for a media server that has these items. */
export class TestServer implements ApiClient {
  readonly address = 'https://films.example';
  readonly received: { what: string; itemId?: string; body: Record<string, unknown> }[] = [];
  /** In place of the usual ones, such as "GET /Items". */
  answers: Record<string, (request: ApiRequest) => object | undefined> = {};
  /** What it will hear when the window goes. */
  readonly farewells = new Set<object>();
  /** Then only what it has answered before is there, as long as nobody wants to know it anew. */
  isAway = false;
  delayMs = 0;

  constructor(private readonly items: readonly WireItem[]) {}

  find = (id: string) => BaseItemDto.read(structuredClone(this.items.find(({ Id }) => Id === id)));
  listReceived = (path: string) => this.received.filter(({ what }) => what.endsWith(path)).map(({ body }) => body);

  async send(request: ApiRequest, signal?: AbortSignal): Promise<ApiAnswer> {
    const { method, path, pathValues, body, query, extra } = request;
    if (extra?.isFarewell) return this.holdBack(body as object, signal!);
    const what = `${method} ${path}`;
    this.received.push({ what, itemId: pathValues?.itemId, body: (body ?? query) as Record<string, unknown> });
    if (this.delayMs) await new Promise(resolve => setTimeout(resolve, this.delayMs));
    const isStored = method === 'GET' && extra?.stored !== 'never' && what in this.answers;
    if (this.isAway && !isStored) throw new ApiError('refused', what, { request });
    const answer = this.answers[what]?.(request) ?? this.answer(what, request);
    return { request, response: new Response(), data: request.read!(structuredClone(answer)) };
  }

  private holdBack(farewell: object, signal: AbortSignal): Promise<never> {
    this.farewells.add(farewell);
    return new Promise((_, reject) => {
      signal.addEventListener('abort', () => {
        this.farewells.delete(farewell);
        reject(new Error('Taken back'));
      });
    });
  }

  private answer(what: string, request: ApiRequest): object {
    switch (what) {
      case 'POST /Items/{itemId}/PlaybackInfo':
        return this.findStream(request);
      case 'GET /Items/{itemId}':
        return this.items.find(({ Id }) => Id === request.pathValues!.itemId)!;
      default:
        return { Items: [] };
    }
  }

  /** Sends files as they are, and converts them for those who read none. A film without pictures is one for nobody. */
  private findStream({ pathValues, body }: ApiRequest): object {
    const { DeviceProfile } = body as { DeviceProfile?: Record<string, unknown> };
    const item = this.items.find(({ Id }) => Id === pathValues!.itemId)!;
    const [source] = item.MediaSources as [{ MediaStreams: { Type?: string }[] }];
    const hasOnlyCover = source.MediaStreams.some(({ Type }) => Type === 'EmbeddedImage');
    const how =
      !DeviceProfile || (DeviceProfile.DirectPlayProfiles && !hasOnlyCover)
        ? { SupportsDirectPlay: true }
        : { SupportsTranscoding: true, TranscodingUrl: `/converted/${item.Id}`, TranscodingSubProtocol: 'hls' };
    return { PlaySessionId: `session of ${item.Id}`, MediaSources: [{ ...source, ...how }] };
  }
}
