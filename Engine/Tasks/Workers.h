#pragma once

namespace Nimb::Engine {

// Waits for what the worker threads are at; the rest of their work and all results not yet handed back are dropped.
void StopWorkers();

}
