#pragma once

#include "Engine/Injection/Fwd.h"

// What the editor of maps takes of this module.
namespace Nimb::Game::PlayMapRuleEditorInstaller {

// For the container of the whole editor, which knows the PlayMapEdited, and whose SignalBus the signals of
// EditorSignals.h.
void InstallBindings(Engine::Container& container);

}
