#pragma once

#include <functional>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tweens/Tween.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Engine {
class CanvasGroup;
}

namespace Nimb::Game {

// Over somebody who has something to tell.
class UIVillagerTalkBubble : public Component {
public:
    std::function<void()> OnClick;

    void HandleOnClick() { OnClick(); }
    // Over at once when the bubble is not shown any more.
    Task<> PlayHideTweenAsync();

    // The next one who has it sees it as it was.
    void OnDisable() override;
    static void Describe(ComponentRecord<UIVillagerTalkBubble>& record);

private:
    Handle<CanvasGroup> _canvasGroup;
    Tween _hiding;
};

}
