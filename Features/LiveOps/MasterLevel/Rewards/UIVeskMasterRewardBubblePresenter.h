/*
 * Stands for one reward on a level's page. The page calls Init and then LoadContents on a fresh
 * copy, and from there moves it on from outside: HandleOnUnlock when the gauge reaches a sleeping
 * one, SetReceivedState once its reward has been taken, SetActiveState when its turn has come.
 */
#pragma once

#include <functional>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/MasterLevel/Fwd.h"
#include "Features/LiveOps/MasterLevel/Rewards/VeskMasterRewardPanelServant.h"

namespace Nimb::Game {

// A reward on the way through a master level. It sleeps until the player has seen how he reached it. Whoever holds it
// to read what it is does not turn the page.
class UIVeskMasterRewardBubblePresenter : public Component,
                                          public IBeginDragHandler,
                                          public IDragHandler,
                                          public IEndDragHandler {
public:
    using OnClick = std::function<void(UIVeskMasterRewardBubblePresenter& bubble)>;

    void Init(PreferenceCollection& preferences, OnClick onClick);
    void LoadContents(const VeskMasterLevelRewardInfo& rewardInfo, bool hasSeenUnlock,
                      VeskMasterRewardBubbleState state);
    void HandleOnUnlock();
    void SetReceivedState();
    void SetActiveState();
    void HandleOnClick();

    // The pointer starts as null, so a reward must have been loaded before this is called.
    const VeskMasterLevelRewardInfo& RewardInfo() const { return *_rewardInfo; }
    // On the screen.
    Vector2 GainEffectStartPosition() const;

    // The bodies are empty because taking the drag is all they are for; without them a drag begun
    // here would move the list of pages.
    void OnBeginDrag(PointerEventData&) override {}
    void OnDrag(PointerEventData&) override {}
    void OnEndDrag(PointerEventData&) override {}
    static void Describe(ComponentRecord<UIVeskMasterRewardBubblePresenter>& record);

private:
    void SetState(VeskMasterRewardBubbleState state);

    Handle<Transform> _gainEffectStartPosition;
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<Animator> _animator;
    std::string _receivedTrigger, _unlockedTrigger, _stateParameter, _hasSeenParameter;
    Framework::Alert* _alert = nullptr;

    Handle<PreferenceCollection> _preferences;
    OnClick _onClick;
    const VeskMasterLevelRewardInfo* _rewardInfo = nullptr;
    VeskMasterRewardBubbleState _state = VeskMasterRewardBubbleState::Disable;
    bool _hasSeenUnlock = false;
};

}
