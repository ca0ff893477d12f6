/*
 * Declares a reusable cell for one mission, which its owner sets up with two callbacks and then
 * loads with a mission and its state. The loaded key, mission and state are protected, so a
 * derived cell can build on them.
 */
#pragma once

#include <functional>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

class PlayConditionTextBuilder;

// A mission of an event, with what it pays. A template may go without icon and text.
class UIEventMissionCellPresenter : public Component {
public:
    using OnClickAction = std::function<void(const EventMissionMemberInfo& info)>;
    using OnClickReceive = std::function<void(const EventMissionKey& key)>;

    // Either callback may be empty; its button then does nothing.
    void Init(OnClickAction onClickActionButton, OnClickReceive onClickReceiveButton);
    // An override that skips this version leaves the handlers with the previous mission, or with
    // none.
    virtual void LoadContents(const EventMissionMemberInfo& missionMemberInfo, EventMemberState state);
    void HandleOnClickReceiveButton();
    void HandleOnClickActionButton();
    static void Describe(ComponentRecord<UIEventMissionCellPresenter>& record);

protected:
    EventMissionKey _eventMissionKey;
    // Stays with its table.
    const EventMissionMemberInfo* _missionMemberInfo = nullptr;
    EventMemberState _state{};

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIElementImageAsync> _icon;
    Handle<UIText> _missionText;
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    const PlayConditionTextBuilder* _playConditionTextBuilder = nullptr;
    const TextRepo* _textRepo = nullptr;

    OnClickAction _onClickActionButton;
    OnClickReceive _onClickReceiveButton;
};

}
