#pragma once

#include <optional>

#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

class HiddenBlockChecker;
class SelectedTutorialBlockProvider;

// Asks the player to turn the camera when the next block goes where he cannot see it.
class CameraRotationNeededSign : public Component {
public:
    void OnUpdate() override;
    static void Describe(ComponentRecord<CameraRotationNeededSign>& record);

private:
    bool IsNextHidden() const;

    Handle<SceneObject> _rotationNeededSign;
    // In seconds.
    float _appearDelay = 0.5f;
    HiddenBlockChecker* _hiddenBlockChecker = nullptr;
    const SelectedTutorialBlockProvider* _selectedBlock = nullptr;
    const BuildModeFlagCollection* _flagCollection = nullptr;
    // Since when, if it is.
    std::optional<double> _blockHiddenTime;
};

}
