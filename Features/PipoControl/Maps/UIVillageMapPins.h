#pragma once

#include <functional>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/PipoControl/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Base {
class CameraTranslator;
}
namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

// Stands over somebody on the map, and says who it is.
class UIVillageMapPin : public Component {
public:
    // With an action, the words have a button for it. Without a title there are none.
    void LoadContents_ToolTip(Transform& target, TextKey title, TextKey description,
                              std::function<void()> onClickTooltip = nullptr);
    void LoadContents_Alert(Transform& target, TextKey message);
    void OnClick();

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIVillageMapPin>& record);

private:
    // Turns with whom it stands for. May be missing.
    Handle<Transform> _rotatedTransform;
    Handle<RectTransform> _tooltipTarget;
    const CameraTranslator* _cameras = nullptr;
    UICommonTooltipOpener* _tooltips = nullptr;
    Framework::IAlert* _alert = nullptr;
    Handle<Transform> _target;
    TextKey _tooltipTitle, _tooltipDesc, _alertMessage;
    std::function<void()> _onClickTooltip;
};

// A place where the taxi stops.
class UIVillageMapDroneTaxiPin : public Component {
public:
    enum class State { SelectWait, NotSelected, Selected };

    Handle<RectTransform> TooltipTarget;

    void LoadContents(std::function<void(int)> onClick, int index, const XZ& position);
    const XZ& TargetPosition() const { return _targetPosition; }
    void OnClick() { _onClick(_index); }
    void SetState(State state) { _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state)); }

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIVillageMapDroneTaxiPin>& record);

private:
    Handle<SimpleFSMController> _simpleFSMController;
    const CameraTranslator* _cameras = nullptr;
    XZ _targetPosition;
    std::function<void(int)> _onClick;
    int _index = 0;
};

}
