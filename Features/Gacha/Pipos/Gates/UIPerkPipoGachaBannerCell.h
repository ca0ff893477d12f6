/*
 * Declares a banner that shows one gate and reports clicks on it. Its owner sets the callback with
 * Init and the gate with LoadContents, and a click then passes the key of the gate loaded last.
 */
#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class UIElementImageAsync;
}

namespace Nimb::Game {

// A gate in the list.
class UIPerkPipoGachaBannerCell : public Component {
public:
    enum class Choice { Other, Selected };

    // Must come before the first click, since calling an empty std::function throws.
    void Init(std::function<void(PipoGachaGateKey)> onClick) { _onClick = std::move(onClick); }
    // The season is null for a gate of every day.
    void LoadContents(const PipoGachaGateInfo& gate, const SeasonInfo* season, int gateIndex, Choice choice);
    void OnClickBanner() { _onClick(_gate); }
    static void Describe(ComponentRecord<UIPerkPipoGachaBannerCell>& record);

private:
    void ShowTerm(const PipoGachaGateInfo& gate);

    Handle<Framework::UIElementImageAsync> _backgroundImage;
    // Only seasons have these.
    Handle<Framework::UIElementImageAsync> _seasonTitleImage, _seasonBadgeImage;
    Handle<Framework::UIElementTimer> _timer;
    Handle<SceneObject> _selected;
    Handle<UIText> _gateTitleText, _gateNumberText;
    const TextRepo* _textRepo = nullptr;

    // Kept from the last load, so a reused cell reports the gate it shows now.
    PipoGachaGateKey _gate;
    std::function<void(PipoGachaGateKey)> _onClick;
};

}
