#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Screens/Notices/UINoticeFootprintOpener.h"
#include "Game/Hud/ActiveStacks.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// Whose place the player looks at.
class UITopLeftGroup : public Component {
public:
    void SetVisibility(bool visible);

    void LoadContentsAsMyProfile();
    // The player hears how he is greeted there, unless the cancellation comes first.
    void LoadContentsAsOtherUser(const UserInfoRecord& userInfoRecord, UserProfileServant& userProfileServant,
                                 bool showFootprintNotice, CancellationToken visitEffectCancellationToken);
    void LoadContentsAsOtherUserWaiting();
    // Throws an ArgumentOutOfRangeException for an unknown kind.
    void LoadContents(EmptyCellType emptyCellType);
    void HandleClickOpenProfilePopup();
    // Leaves a footprint on the first visit.
    Task<> PlayVisitEffectAsync(std::string userName, bool alreadyVisited, CancellationToken token);

    void OnStart() override;
    void OnEnable() override { SetVisibility(_visible); }
    void OnDestroy() override { _looksChanges.Dispose(); }
    static void Describe(ComponentRecord<UITopLeftGroup>& record);

private:
    // The states of the controller.
    enum class Content { MyProfile, OtherUser, EmptyVillage, Wasteland, NetworkFailure, OtherUserWaiting };

    void Show(Content content);
    void Connect(const Handle<PipelineDefComponent>& pipelines);
    void ShowLooks(const Handle<UIUserProfilePresenter>& presenter) const;

    Handle<Animator> _animator;
    std::string _visibleParameter;
    bool _visible = true;
    Handle<PipelineDefComponent> _myProfilePipelineDefComponent, _otherUserProfilePipelineDefComponent;
    Handle<SimpleFSMController> _fsmController;
    Handle<UIUserProfilePresenter> _userProfilePresenter, _otherUserProfilePresenter;
    Handle<UISocialInteractionButtonController> _socialInteractionButtonController;
    IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    const RecordCollection* _records = nullptr;
    Optional<IUserProfilePopupOpener> _userProfilePopupOpener;
    Optional<TransactionNotifier> _transactionNotifier;
    Optional<Framework::UINoticeFootprintOpener> _uiNoticeFootprintOpener;
    UserInfoRecord _userInfoRecord;
    Subscriptions _looksChanges;
};

// What the player has, and the way to everything else.
class UITopRightGroup : public Component {
public:
    Handle<SceneObject> BlockPiece, GreenEssence, Crystal;
    Handle<SceneObject> MenuGroup;
    Handle<SceneObject> RightButtonGroup;

    // What changes comes and goes with the whole group.
    void SetVisibility(TopRightParts parts);
    // For the animation, once nothing of the group is seen.
    void FlushChanges();

    void OnStart() override;
    static void Describe(ComponentRecord<UITopRightGroup>& record);

private:
    Handle<Animator> _animator;
    std::string _parameter;
    Handle<PipelineDefComponent> _pipelineDefComponent;
    TopRightParts _reserved = TopRightParts::All(true);
    IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
};

}
