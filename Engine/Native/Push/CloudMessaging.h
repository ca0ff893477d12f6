#pragma once

#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine::CloudMessaging {

enum class DependencyStatus { Available, Unavailable };

// Whether the device has what messages from servers need. Nothing more is needed here, yet none will ever come.
Task<DependencyStatus> CheckDependenciesAsync();
// With the text by which servers find the device.
Event<const std::string&>& OnTokenReceived();

}
