#pragma once

#include "Base/Interface/Fwd.h"
#include "Engine/Core/Vector.h"

// Brings a place of a scroll view into the middle, as far as the content reaches. Axes that do not scroll stay.
namespace Nimb::Base {

// For items of one size in a row. Without a member their size does not matter, and the index is a plain share of all.
void MoveToIndexHorizonPosition(ScrollRect& scrollView, int index, int total, const SceneObject* member = nullptr);
void MoveToItem(ScrollRect& scrollView, const SceneObject& item);
// In the space of the content.
void MoveToPosition(ScrollRect& scrollView, Vector2 position);

}
