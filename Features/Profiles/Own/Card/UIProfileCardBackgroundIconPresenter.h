/*
 * Declares the icon for one card background, which shows its picture, whether it is selected and
 * whether it is new. SetSelected can be called alone when only the choice changes, without loading
 * the picture again.
 */
#pragma once

#include <functional>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Data {
struct ProfileCardBackgroundItemInfo;
}

namespace Nimb::Game {

// One background in the list.
class UIProfileCardBackgroundIconPresenter : public Component {
public:
    void Init(std::function<void(ProfileCardBackgroundKey)> onClick,
              Framework::UIItemSimpleTooltipOpener& itemSimpleTooltipOpener);
    void LoadContents(const Data::ProfileCardBackgroundItemInfo& info, bool isSelected, bool isNew);
    // The bool serves as the state: false is the plain look, true the selected one.
    void SetSelected(bool isSelected) { _selectedFSMController->SetStateWithoutTransition(isSelected); }
    void HandleOnClick();
    void HandleOnLongPointDown();
    void HandleOnLongPointUp();

    // An icon disabled during a long press may never hear of the release, so its tooltip is hidden
    // here.
    void OnDisable() override { HandleOnLongPointUp(); }
    static void Describe(ComponentRecord<UIProfileCardBackgroundIconPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _selectedFSMController;
    Handle<Framework::UIElementImageAsync> _itemIcon;
    Handle<SceneObject> _newDotGO;
    std::function<void(ProfileCardBackgroundKey)> _onClick;
    Framework::UIItemSimpleTooltipOpener* _itemSimpleTooltipOpener = nullptr;
    const Data::ProfileCardBackgroundItemInfo* _info = nullptr;
};

}
