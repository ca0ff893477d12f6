#pragma once

#include <vector>

#include "Engine/Animation/Fwd.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

// Keeps its object at other transforms, or between them, after all else has moved in a frame.
class PositionConstraint : public Component {
public:
    // The first four count. Each has its part of the weights, which clips may move as "weights.x" and so on.
    std::vector<Handle<Transform>> Sources;
    Vector4 Weights;
    // The local position while no source has a weight.
    Vector3 TranslationAtRest;

    // Makes room for it. Throws an ArgumentOutOfRangeException unless the index goes from 0 to 3.
    void SetSource(int index, Transform& source, float weight);

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PositionConstraint>& record);

private:
    static RunningList<PositionConstraint>& Running();
    void Follow();
};

}
