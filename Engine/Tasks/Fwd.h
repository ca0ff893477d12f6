/*
 * Declares the task types, with the defaults that let Task<> mean Task<void>.
 */
#pragma once

#include "Engine/Core/Fwd.h"

namespace Nimb::Engine {

class CancellationSource;
class CancellationToken;

template <class T = void>
class Task;
template <class T = void>
class CompletionSource;

}
