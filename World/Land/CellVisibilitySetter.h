#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Hides, shows and destroys all that stands in a cell.
class CellVisibilitySetter : public ComponentSystem {
public:
    void Hide(const FCell2& cell);
    // Shows with the next culling.
    void Show(const FCell2& cell);
    void Destroy(const FCell2& cell);
};

}
