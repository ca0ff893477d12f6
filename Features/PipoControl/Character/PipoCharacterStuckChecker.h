#pragma once

#include <optional>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Tells blocks that squeeze the character between them.
class PipoCharacterStuckChecker : public Component {
public:
    void OnFixedUpdate() override;

private:
    // Of the step before.
    std::optional<Vector3> _previousAbovePosition, _previousBelowPosition;
};

}
