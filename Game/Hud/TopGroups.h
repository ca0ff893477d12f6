#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Hud/ActiveStacks.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// Whose place the player looks at.
class UITopLeftGroup : public Component {
public:
    void SetVisibility(bool visible);

    void LoadContentsAsMyProfile();
    void LoadContentsAsOtherUser(const UserInfoRecord& userInfoRecord);
    void LoadContentsAsOtherUserWaiting() { Show(Content::OtherUserWaiting); }
    // Throws an ArgumentOutOfRangeException for an unknown kind.
    void LoadContents(EmptyCellType emptyCellType);

    void OnStart() override;
    void OnEnable() override { SetVisibility(_visible); }
    static void Describe(ComponentRecord<UITopLeftGroup>& record);

private:
    // The states of the controller.
    enum class Content { MyProfile, OtherUser, EmptyVillage, Wasteland, NetworkFailure, OtherUserWaiting };

    void Show(Content content);

    Handle<Animator> _animator;
    std::string _visibleParameter;
    bool _visible = true;
    Handle<PipelineDefComponent> _myProfilePipelineDefComponent;
    Handle<SimpleFSMController> _fsmController;
    Handle<UIText> _otherUserName;
    Handle<UIText> _otherUserLevel;
    IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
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
