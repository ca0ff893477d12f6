/*
 * Declares the cell for one reward, which a group loads afresh through Contents whenever its level
 * or the player's progress changes. Init gives it the listener for taps.
 */
#pragma once

#include <functional>

#include "Engine/Interface/Button.h"
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"

namespace Nimb::Game {

enum class CellTaps { Taken, Ignored };

// What a level pays on one of its two tracks.
class UIVeskPassRewardCellPresenter : public Component {
public:
    using OnClick = std::function<void(Level level, VeskPassRewardState state, VeskPassRewardType type)>;

    struct Contents {
        RewardPair Reward;
        Base::Level Level;
        VeskPassRewardState State{};
        // Looks at the level alone, whether or not the pass is owned. For a player at level 5
        // without the pass, the paid reward of level 3 is Locked with this false, so no lock is
        // shown; that of level 8 has it true and shows one.
        bool IsLockedByLevel = false;
        CellTaps Taps = CellTaps::Taken;
    };

    void Init(OnClick onClick) { _onClick = std::move(onClick); }
    void LoadContents(const Contents& contents);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIVeskPassRewardCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _stateController;
    Handle<Framework::UIContentsLoaderItemInfo> _item;
    Handle<Button> _button;
    Handle<Animator> _animator;
    std::string _activatedParameter;
    // Only on the track that is paid for.
    Handle<SceneObject> _lock;
    VeskPassRewardType _type{};

    Level _level;
    VeskPassRewardState _state{};
    OnClick _onClick;
};

}
