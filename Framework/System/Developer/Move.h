#pragma once

#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Glides from point to point, a hundredth of the rest of the way in each frame. Behind the last one it goes to the
// first and stays there.
class Move : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<Move>& record);

private:
    // Near enough to count as the same.
    bool V3Equal(Vector3 a, Vector3 b) const { return (a - b).SquaredLength() < _accuracy; }
    void Advance();
    // To the first again, without counting, behind the last.
    const Vector3& Next(const std::vector<Vector3>& all, int& index) const;

    std::vector<Vector3> _points;
    // In degrees. At least one for each point.
    std::vector<Vector3> _orients;
    // A squared distance.
    float _accuracy = 0;
    Vector3 _targetPosition;
    Vector3 _targetOrient;
    int _pointIndex = 0;
    int _orientIndex = 0;
};

}
