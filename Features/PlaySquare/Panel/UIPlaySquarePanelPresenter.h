#pragma once

#include "Base/Types/PlaySquareTabType.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PlaySquare/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

class UIPlaySquareMapPresenter;
class UIPlaySquareRoomListPresenter;
struct PlayMapTextureRemoveIgnoreFlag;

// Where players find rooms and maps. No picture of a map is given up while it is there.
class UIPlaySquarePanelPresenter : public Component {
public:
    void LoadContents(PlaySquareTabType tabType);
    // One of the player's own maps, in detail.
    void LoadContentsWithFocusMyPlayMap(PlayMapGuid guid);
    // One that is known by now, in detail.
    Task<> SetExternMapSearch(PlayMapGuid guid);

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPlaySquarePanelPresenter>& record);

private:
    void HandleOnChangeTab(PlaySquareTabType tabType);

    Handle<UIPlaySquareRoomListPresenter> _playSquareRoomListPresenter;
    Handle<UIPlaySquareMapPresenter> _playSquareMapPresenter;
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    // Its states are the tabs.
    Handle<Framework::SimpleFSMController> _tabFSMController;
    PlayMapTextureRemoveIgnoreFlag* _playMapTextureRemoveIgnoreFlag = nullptr;
    Subscription _tabs;
};

}
