/*
 * Turns a Pipo towards open space by probing eight boxes around him and drawing one of the free
 * directions at random.
 */
#include "Features/CityTour/Finds/Pipos/PipoRotationPicker.h"

#include <vector>

#include "Engine/Core/Random.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Physics/Physics.h"

namespace Nimb::Game {

Quaternion PipoRotationPicker::Pick(const Transform& pipo) {
    constexpr float halfSize = 5;
    // So that the floor counts for nothing.
    constexpr Vector3 middle{0, halfSize + 0.3f, 0};
    // Given along the world axes. With a half size of 5, the box at {6, 0, 0} covers x from 1 to
    // 11, z from -5 to 5 and heights from 0.3 to 10.3, measured from the Pipo.
    constexpr Vector3 offsets[] = {{-6, 0, -6}, {0, 0, -6}, {6, 0, -6}, {-6, 0, 0},
                                   {6, 0, 0},   {-6, 0, 6}, {0, 0, 6},  {6, 0, 6}};
    std::vector<Vector3> free;
    for (const Vector3 offset : offsets) {
        const bool isBuilt = Physics::OverlapsBox(pipo.Position() + offset + middle, Vector3::One * halfSize,
                                                  Quaternion::Identity, {.Layers = LayerMask(WorldLayer)});
        if (!isBuilt) free.push_back(offset);
    }
    // Has to come before the draw, which would otherwise index an empty list.
    if (free.empty()) return Quaternion::Identity;
    return Quaternion::LookRotation(free[static_cast<std::size_t>(Random::Range(0, static_cast<int>(free.size())))]);
}

}
