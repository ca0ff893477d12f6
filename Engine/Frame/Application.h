#pragma once

#include "Engine/Core/Event.h"

namespace Nimb::Engine::Application {

Event<bool>& OnFocusChanged();
// True when the program leaves the player's sight, and once before the end; false when it comes back.
Event<bool>& OnPause();
Event<>& OnLowMemory();
// Once, before anything is destroyed.
Event<>& OnQuitting();

// Raises OnPause when it changes something.
void SetPaused(bool isPaused);

bool IsQuitting();
// Ends the program after the current frame.
void Quit();
bool IsQuitRequested();
// Called by the frame loop around the end of everything. Whoever has to end at once only begins it.
void BeginQuitting();
void EndQuitting();

// 60 unless somebody sets another.
int TargetFrameRate();
void SetTargetFrameRate(int framesPerSecond);
// 0 to 2.
int QualityLevel();
void SetQualityLevel(int level);

}
