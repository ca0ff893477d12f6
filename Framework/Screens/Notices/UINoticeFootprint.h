#pragma once

#include <functional>
#include <string>

#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Welcomes the player to somebody else's village, with a stamp for the first visit.
class UINoticeFootprint : public Component {
public:
    using StampCallback = std::function<void(Vector2 startPosition, bool alreadyVisited)>;

    void LoadContents(const std::string& title, StampCallback callback, bool alreadyVisited);
    // Called by the animation when the stamp comes down.
    void StartEff();
    static void Describe(ComponentRecord<UINoticeFootprint>& record);

private:
    Handle<UIText> _titleText;
    Handle<RectTransform> _startPos;
    Handle<SceneObjectGroup> _footprintEffectGroup;
    StampCallback _effectPlayTimingCallback;
    bool _alreadyVisited = false;
};

}
