/*
 * Declares the web types by name, for headers that need no definitions.
 */
#pragma once

#include "Engine/Tasks/Fwd.h"

namespace Nimb::Engine {

class WebTransfer;
struct WebRequest;

}
