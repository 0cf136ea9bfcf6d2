// A runner that is killed leaves its workers behind, and they would keep up all that their tests have started.
process.once('disconnect', () => {
  process.emit('exit', 1); // so that everybody cleans up: within a test there is no `process.exit`
  process.kill(process.pid, 'SIGKILL');
});
