#pragma once

#include <optional>

#include "Base/Types/TimeValues.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// Since when an attraction stands. A tap unfolds when it was changed last, until something else is tapped.
class UIAttractionEditTimeHistoryPresenter : public Component, public IDeselectHandler {
public:
    void LoadContents(UtcTime constructionCompleteTime, std::optional<UtcTime> lastEditTime);
    void HandleOnClickToggle() { SetToggleState(!_expanded); }
    // Nothing for an attraction that never was changed.
    void SetToggleState(bool expanded);

    void OnDeselect() override { SetToggleState(false); }
    static void Describe(ComponentRecord<UIAttractionEditTimeHistoryPresenter>& record);

private:
    std::string FormatDate(UtcTime time) const;

    // Its second state shows that there is more to see.
    Handle<Framework::SimpleFSMController> _stateController;
    Handle<UIText> _constructionDateText, _lastEditDateText;
    Handle<SceneObject> _lastEditDate;
    const TextRepo* _textRepo = nullptr;

    std::optional<UtcTime> _lastEditTime;
    bool _expanded = false;
};

}
