/*
 * Forward declarations for headers that only need pointers or references.
 */
#pragma once

#include "Engine/Core/Fwd.h"

namespace Nimb::Engine {

class Binding;
class Container;
class SignalBus;

}
