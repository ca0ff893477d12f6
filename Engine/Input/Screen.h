#pragma once

#include "Engine/Core/Shapes.h"

// What the player sees and touches. All positions on it are in pixels, (0, 0) being its lower left corner.
namespace Nimb::Engine::Screen {

enum class Orientation { Portrait, Landscape };

Vector2Int Size();
Orientation GetOrientation();
// What neither notches nor round corners cover: everything, unless somebody says otherwise.
Rect SafeArea();
void SetSafeArea(Rect pixels);

float DotsPerInch();
void SetDotsPerInch(float dotsPerInch);
// A finger that stays within it rests.
float RestingDistance();

}
