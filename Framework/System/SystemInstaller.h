#pragma once

#include "Framework/System/Fwd.h"

// Sets up all that the interface of a scene stands on: in a test, in a sample, and in the program.
namespace Nimb::Framework::SystemInstaller {

// What lasts as long as the process: clock, calendar, preferences, event buses, signals and registries. Services that
// are bound already stay as they are.
void InstallProjectServices(Container& project);

enum class Behind { Colour, World };

// Makes the cameras, the root canvas and the event system of the interface in the active scene, and binds the project's
// and the scene's services. Before a world the interface leaves what lies behind it, and there are cameras for the
// world and for what is pinned to its places.
SystemServiceContainer& InstallInterface(Container& container, Behind behind = Behind::Colour);

}
