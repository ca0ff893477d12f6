/*
 * Declares the panel of poses, which can serve two lists of animations. Its owner activates it,
 * awaits WaitForCloseAsync and hears of choices through the callback from Init. That callback has
 * to be set before a pose is chosen, as it is called without a check.
 */
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Interface/GridView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Data {
struct MypoAnimationInfo;
class MypoAnimationTable;
}
namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

// The poses that the player can take. Its object is only active while it is open.
class UIPipoAnimationSelectionPresenter : public Component {
public:
    enum class Target { CityTour, MultiPlay };

    // Hears of each choice. Empty when the chosen pose is chosen again, which ends it.
    void Init(std::function<void(const std::string&)> onSelectPose) { _onSelectPose = std::move(onSelectPose); }
    // Used to tell whether the chosen pose is still playing. Without an animator, OnEnable leaves
    // the choice as it is.
    void SetCharacterAnimator(Animator& animator) { _characterAnimator = animator; }
    Task<> WaitForCloseAsync();
    void HandleOnSelectPose(const std::string& pose);
    void HandleOnClickClose();
    // True from the first click on close until the animation has ended.
    bool IsClosing() const { return _isClosing; }

    void OnAwake() override;
    void OnEnable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPipoAnimationSelectionPresenter>& record);

private:
    const std::vector<const Data::MypoAnimationInfo*>& GetAnimations() const;
    ListViewItem* OnGetItemByRowColumn(int itemIndex);
    Task<> CloseAsync();

    Handle<Animator> _animator;
    Handle<GridView> _loopGridView;
    // Decides which list GetAnimations returns, and whether choices are also reported to the
    // global event bus.
    Target _target = Target::CityTour;
    const Data::MypoAnimationTable* _mypoAnimationTable = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    Handle<Animator> _characterAnimator;
    CancellationSource _cts;
    std::function<void(const std::string&)> _onSelectPose;
    CompletionSource<> _closed;
    // Empty when no pose is chosen. It outlasts closing, so the mark is there on the next opening.
    std::string _selectedPose;
    bool _isClosing = false;
};

}
