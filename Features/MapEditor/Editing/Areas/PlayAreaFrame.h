#pragma once

#include "Base/Geometry/Rect.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

// The part of the village in which a map is played, while fingers move it: in metres, and never beyond the land of its
// village.
class PlayAreaFrame {
public:
    PlayAreaFrame() = default;
    PlayAreaFrame(const Rect& land, const FChunkRect& area) : _land(land), _area(area.ToUnit()) {}

    // On whole chunks, halfway on the even one.
    FChunkRect ToChunks() const;
    void Snap() { _area = ToChunks().ToUnit(); }
    void Move(Vector2 delta);
    // Moves the sides to which it points: -1 is the lower one along that axis, 1 the upper one, and 0 neither.
    void Resize(Vector2Int sides, Vector2 delta);

private:
    Rect _land;
    Rect _area;
};

}
