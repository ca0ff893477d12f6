#pragma once

#include <functional>

#include "Base/Types/VillageKeys.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/WorldAnchored/KeepInPinCameraViewportBehaviour.h"

namespace Nimb::Game {

// Over land under clouds: whether the player can free it.
class SiteGroupBubble : public Component {
public:
    enum class ViewState { Lock, Unused, Unlockable };

    std::function<void(SiteGroupIndex group, bool isUnlockable)> OnClick;
    // While the bubble only shows from the edge of the screen where the land lies.
    std::function<void(SiteGroupIndex group)> OnClickAtEdge;

    void LoadContents(SiteGroupIndex group, bool isUnlockable);
    void TransitionToUnlockable() { LoadContents(_group, true); }
    bool IsUnlockable() const { return _isUnlockable; }
    void HandleOnClick();
    static void Describe(ComponentRecord<SiteGroupBubble>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::KeepInPinCameraViewportBehaviour> _keepInPinCameraViewportBehaviour;
    SiteGroupIndex _group;
    bool _isUnlockable = false;
};

}
