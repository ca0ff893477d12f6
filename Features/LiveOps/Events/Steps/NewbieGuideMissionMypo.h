#pragma once

#include <functional>

#include "Engine/Objects/RectTransform.h"
#include "Features/LiveOps/Events/Fwd.h"
#include "Framework/Pipeline/Actions/Widgets.h"

// The player's own Pipo among the missions of his first days.
namespace Nimb::Game {

class UIPipoFullImageRenderPresenter;

class MypoAutoPlayAnimationOnEnableBehaviour : public Component {
public:
    // These go on for as long as the Pipo is seen, and begin anew when it is seen again.
    void SetProgressAnimationState() { SetAnimationState(_progressState); }
    void SetAllCompleteAnimationState() { SetAnimationState(_allCompleteState); }

    void OnEnable() override;
    static void Describe(ComponentRecord<MypoAutoPlayAnimationOnEnableBehaviour>& record);

private:
    void SetAnimationState(const std::string& targetState);

    Handle<UIPipoFullImageRenderPresenter> _pipo;
    std::string _progressState, _allCompleteState;
    const MypoRecord* _mypoRecord = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;

    std::string _targetState;
};

// Points to the Pipo from the edge of the page while it is out of sight.
class NewbieGuideMissionMypoIndicator : public Component {
public:
    void Init(std::function<void()> onClickJumpButton) { _onClickJumpButton = std::move(onClickJumpButton); }
    void SetTarget(RectTransform& target) { _target = target; }
    void HandleOnClickJumpButton();

    void OnEnable() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<NewbieGuideMissionMypoIndicator>& record);

private:
    // Where the target is.
    enum class View { OnPage, ToTheLeft, ToTheRight };

    Handle<Framework::SimpleFSMController> _simpleFSMController;
    std::vector<Handle<Framework::IMypoProfileImagePresenter>> _pictures;
    Handle<RectTransform> _page;
    const MypoRecord* _mypoRecord = nullptr;

    Handle<RectTransform> _target;
    std::function<void()> _onClickJumpButton;
};

}
