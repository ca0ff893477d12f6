/*
 * One cell of the pose grid, which remembers its pose and hands it to a callback when clicked.
 */
#pragma once

#include <functional>
#include <string>

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {
class UIElementImageAsync;
}

namespace Nimb::Game {

// A pose to choose.
class UIPipoAnimationCell : public Component {
public:
    void LoadContents(std::string icon, std::string pose, std::function<void(const std::string&)> onClick);
    void SetActiveSelect(bool isSelected) { _selectObject->SetActive(isSelected); }
    const std::string& Pose() const { return _pose; }
    // LoadContents must have come first, for calling an empty std::function throws.
    void HandleOnClick() { _onClick(_pose); }

    static void Describe(ComponentRecord<UIPipoAnimationCell>& record);

private:
    Handle<Framework::UIElementImageAsync> _poseImage;
    Handle<SceneObject> _selectObject;
    std::string _pose;
    std::function<void(const std::string&)> _onClick;
};

}
