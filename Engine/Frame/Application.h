#pragma once

#include "Engine/Core/Event.h"

namespace Nimb::Engine::Application {

Event<bool>& OnFocusChanged();
Event<bool>& OnPause();
Event<>& OnLowMemory();
// Once, before anything is destroyed.
Event<>& OnQuitting();

bool IsQuitting();
// Ends the program after the current frame.
void Quit();
bool IsQuitRequested();
// Called by the frame loop alone, around the end of everything.
void BeginQuitting();
void EndQuitting();

// 60 unless somebody sets another.
int TargetFrameRate();
void SetTargetFrameRate(int framesPerSecond);
// 0 to 2.
int QualityLevel();
void SetQualityLevel(int level);

}
