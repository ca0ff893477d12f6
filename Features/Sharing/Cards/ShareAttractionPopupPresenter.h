#pragma once

#include <functional>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Sharing/Fwd.h"
#include "Game/Openers/Attractions.h"

namespace Nimb::Game {

// Gives the player a link to his attraction, and shows how it was built, which is a film to share.
class ShareAttractionPopupPresenter : public Component {
public:
    // Without an action of the caller, the film of that attraction is shown.
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord, std::function<void()> showTimelapse);
    void OnClickCopyDeepLink();
    void OnClickOpenTimelapsePanel();
    static void Describe(ComponentRecord<ShareAttractionPopupPresenter>& record);

private:
    Handle<SceneObject> _timelapseButton;
    const UserRecord* _userRecord = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Optional<ITimelapsePanelOpener> _timelapsePanelOpener;

    std::shared_ptr<SegmentRecord> _segmentRecord;
    std::function<void()> _onClickOpenTimelapsePanel;
};

}
