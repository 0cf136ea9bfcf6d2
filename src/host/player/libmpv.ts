import koffi from 'koffi';

/** Address of something in native memory. */
export type Pointer = bigint;

const FILE_NAMES: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'libmpv.so.2',
  darwin: 'libmpv.2.dylib',
  win32: 'libmpv-2.dll',
};

// Symbols of the libraries that libmpv itself uses (libswscale, libavutil) are found through the same handle.
// So their version always fits, whatever the distribution calls the file.
const library = koffi.load(FILE_NAMES[process.platform] ?? 'libmpv.so.2');

koffi.struct('mpv_event', { id: 'int', error: 'int', requestId: 'uint64_t', data: 'void *' });
koffi.struct('mpv_event_property', { name: 'const char *', format: 'int', data: 'void *' });
koffi.struct('mpv_event_end_file', {
  reason: 'int',
  error: 'int',
  entryId: 'int64_t',
  insertId: 'int64_t',
  insertCount: 'int',
});
koffi.struct('mpv_event_log_message', { prefix: 'const char *', level: 'const char *', text: 'const char *' });
koffi.struct('mpv_event_hook', { name: 'const char *', id: 'uint64_t' });
koffi.struct('mpv_render_param', { type: 'int', data: 'void *' });

/**
 * While playing, only functions that mpv's header calls safe beside rendering: so one thread can do everything.
 * Their waiting twins (mpv_command, mpv_set_property, mpv_get_property) stall the picture: leave them out.
 */
export const mpv = {
  errorText: library.func('const char *mpv_error_string(int error)'),
  create: library.func('void *mpv_create()'),
  setOption: library.func('int mpv_set_option_string(void *mpv, const char *name, const char *value)'),
  initialize: library.func('int mpv_initialize(void *mpv)'),
  destroy: library.func('void mpv_terminate_destroy(void *mpv)'),
  requestLog: library.func('int mpv_request_log_messages(void *mpv, const char *level)'),
  setWakeup: library.func('void mpv_set_wakeup_callback(void *mpv, void *callback, void *argument)'),
  waitEvent: library.func('void *mpv_wait_event(void *mpv, double seconds)'),
  observe: library.func('int mpv_observe_property(void *mpv, uint64_t id, const char *name, int format)'),
  command: library.func('int mpv_command_node_async(void *mpv, uint64_t id, void *node)'),
  setProperty: library.func(
    'int mpv_set_property_async(void *mpv, uint64_t id, const char *name, int format, void *node)',
  ),
  getProperty: library.func('int mpv_get_property_async(void *mpv, uint64_t id, const char *name, int format)'),
  addHook: library.func('int mpv_hook_add(void *mpv, uint64_t id, const char *name, int priority)'),
  continueHook: library.func('int mpv_hook_continue(void *mpv, uint64_t id)'),
  timeMicroseconds: library.func('int64_t mpv_get_time_us(void *mpv)'),
};

export const renderer = {
  create: library.func('int mpv_render_context_create(_Out_ void **context, void *mpv, mpv_render_param *params)'),
  setUpdate: library.func('void mpv_render_context_set_update_callback(void *context, void *callback, void *argument)'),
  update: library.func('uint64_t mpv_render_context_update(void *context)'),
  info: library.func('int mpv_render_context_get_info(void *context, mpv_render_param param)'),
  render: library.func('int mpv_render_context_render(void *context, mpv_render_param *params)'),
  free: library.func('void mpv_render_context_free(void *context)'),
};

export const scaler = {
  pixelFormat: library.func('int av_get_pix_fmt(const char *name)'),
  create: library.func(
    'void *sws_getContext(int fromWidth, int fromHeight, int fromFormat, ' +
      'int width, int height, int format, int flags, void *, void *, void *)',
  ),
  free: library.func('void sws_freeContext(void *scaler)'),
  scale: library.func(
    'int sws_scale(void *scaler, void *from, void *fromStrides, int y, int height, void *to, void *strides)',
  ),
};
